namespace Proj_rivo;

/// <summary>What a developer may switch, a single record beside the tables.</summary>
public sealed class LevelEditorCfg : BaseConfig
{
    /// <summary>Every start begins at <see cref="StartLevel"/>.</summary>
    public bool IsEditor;
    public int StartLevel;
    public bool IsShowStarScore = true, IsShowScoreSlider = true;
    public bool IsShowGoldfingerBtn;
    public Vector3 CameraEndPos, CameraEndRotate;
    public float StarCollisionRadius;
    /// <summary>How much room a line needs beside foreign towers.</summary>
    public float LineCollideRadius = 0.1f;

    public override object UniqueID => IsEditor;
}
