namespace Proj_rivo;

/// <summary>Settings for developers. The file is a single record beside the tables.</summary>
public sealed class LevelEditorCfg : BaseConfig
{
    /// <summary>Whether each start of the game begins at <see cref="StartLevel"/>.</summary>
    public bool IsEditor;
    public int StartLevel;
    public bool IsShowStarScore = true, IsShowScoreSlider = true;
    public bool IsShowGoldfingerBtn;
    // This game doesn't read the next three values.
    public Vector3 CameraEndPos, CameraEndRotate;
    public float StarCollisionRadius;
    /// <summary>Width that a line needs between towers and obstacles, in units.</summary>
    public float LineCollideRadius = 0.1f;

    public override object UniqueID => IsEditor;
}
