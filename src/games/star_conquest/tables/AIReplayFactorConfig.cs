namespace Proj_rivo;

/// <summary>How strong the computer is after so many defeats in a row. Rows are numbered from 1 without gaps.</summary>
public sealed class AIReplayFactorConfig : BaseConfig
{
    public int id;
    /// <summary>The last number of defeats for which the row counts.</summary>
    public int ReplayNum;
    public float ReplayFactor;

    public override object UniqueID => id;
}
