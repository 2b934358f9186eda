namespace Proj_serka;

/// <summary>Which procedure each group of players follows on one release platform.</summary>
public class ChannelConfig : BaseConfig
{
    /// <summary>An <see cref="EReleasePlatform"/>.</summary>
    public int id;
    public int noAB;
    public int channelA;
    public int channelB;
    public int channelC;
    public int channelD;
    public int channelE;

    public override object UniqueID => id;
}
