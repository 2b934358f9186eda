namespace Proj_rivo;

/// <summary>The procedure of each test group on one release platform.</summary>
public sealed class ChannelConfig : BaseConfig
{
    public int id;
    [Names<ChannelProcedureConfig>] public int noAB, channelA, channelB, channelC;

    public override object UniqueID => id;
}
