namespace Proj_serka;

/// <summary>Table row that assigns a procedure to each A/B test group on one release platform.</summary>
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
