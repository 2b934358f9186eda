namespace Proj_rivo;

/// <summary>The strength of the computer after defeats and restarts. Rows are numbered from 1 without gaps.</summary>
public sealed class AIReplayFactorConfig : BaseConfig
{
    public int id;
    /// <summary>The highest <see cref="LocalDataManager.ReplayNum"/> that the row covers.</summary>
    public int ReplayNum;
    public float ReplayFactor;

    public override object UniqueID => id;
}
