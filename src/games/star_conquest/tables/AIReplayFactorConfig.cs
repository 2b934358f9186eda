namespace Proj_rivo;

/// <summary>The strength of the computer after a number of defeats in a row. Rows are numbered from 1 without gaps.</summary>
public sealed class AIReplayFactorConfig : BaseConfig
{
    public int id;
    /// <summary>The highest number of defeats that the row covers.</summary>
    public int ReplayNum;
    public float ReplayFactor;

    public override object UniqueID => id;
}
