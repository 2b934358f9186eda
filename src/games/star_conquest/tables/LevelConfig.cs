namespace Proj_rivo;

/// <summary>A level. Levels are numbered from 0 without gaps.</summary>
public class LevelConfig : BaseConfig
{
    public int id;
    /// <summary>Type of the level, see <see cref="Proj_rivo.LevelType"/>.</summary>
    public int LevelType;
    /// <summary>The number of the layout, for example 7 for Data/LevelCfg/Level_7.Json.</summary>
    public int SceneId;
    [Names<TextAsset>] string LayoutPath => Constant.Path.GetPath(Constant.Path.LevelNamePre + SceneId, Constant.PathEnum.LevelCfg)!;
    /// <summary>Half the height of the area that the camera shows, in units.</summary>
    public double CameraSize;
    /// <summary>The speed of the game in per cent.</summary>
    public int LevelSpeed;
    public int gold;

    public override object UniqueID => id;
}
