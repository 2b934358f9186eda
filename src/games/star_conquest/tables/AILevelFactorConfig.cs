namespace Proj_rivo;

/// <summary>The strength of the computer in a range of levels. Rows are numbered from 1 without gaps.</summary>
public sealed class AILevelFactorConfig : BaseConfig
{
    public int id;
    /// <summary>The last level of the range.</summary>
    public int MaxLevel;
    public float LevelFactor;

    public override object UniqueID => id;
}
