namespace Proj_serka;

/// <summary>
/// Table row with the game variant for each A/B test group on one release platform. Each variant is the ID of a <see cref="ChannelProcedureConfig"/>.
/// </summary>
public class ChannelConfig : BaseConfig
{
    /// <summary>Release platform, an <see cref="EReleasePlatform"/>.</summary>
    public int id;
    public int noAB;
    public int channelA;
    public int channelB;
    public int channelC;
    public int channelD;
    public int channelE;

    public override object UniqueID => id;
}
