namespace Proj_rivo;

/// <summary>How strong the computer is by level. Rows are numbered from 1 without gaps.</summary>
public sealed class AILevelFactorConfig : BaseConfig
{
    public int id;
    /// <summary>The last level for which the row counts.</summary>
    public int MaxLevel;
    public float LevelFactor;

    public override object UniqueID => id;
}
