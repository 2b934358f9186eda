namespace Proj_rivo;

/// <summary>The procedure of each group of a test, by release platform.</summary>
public sealed class ChannelConfig : BaseConfig
{
    public int id;
    [Names<ChannelProcedureConfig>] public int noAB, channelA, channelB, channelC;

    public override object UniqueID => id;
}
