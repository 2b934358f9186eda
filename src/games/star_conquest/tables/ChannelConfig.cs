namespace Proj_rivo;

/// <summary>The variant of the game for each test group, on one release platform.</summary>
public sealed class ChannelConfig : BaseConfig
{
    public int id;
    [Names<ChannelProcedureConfig>] public int noAB, channelA, channelB, channelC;

    public override object UniqueID => id;
}
