namespace Proj_serka;

/// <summary>Groups into which the SDK divides the players for A/B tests of the game's balance.</summary>
public enum ABChannelType { NOAB = -1, channelA, channelB, channelC, channelD, channelE }

public static class ABProcessConst
{
    /// <summary>Returns the settings of the game variant that a test group plays on a release platform, or null if the tables contain none.</summary>
    public static ChannelProcedureConfig? GetChannelProcedureConfig(ABChannelType channel, EReleasePlatform platform)
    {
        if (ConfigMgr.Instance.dicChannel.GetValueOrDefault((int)platform) is not { } row) return null;
        int? procedure = channel switch
        {
            ABChannelType.NOAB => row.noAB,
            ABChannelType.channelA => row.channelA,
            ABChannelType.channelB => row.channelB,
            ABChannelType.channelC => row.channelC,
            ABChannelType.channelD => row.channelD,
            ABChannelType.channelE => row.channelE,
            _ => null,
        };
        return procedure is { } id ? ConfigMgr.Instance.dicChannelProcedure.GetValueOrDefault(id) : null;
    }
}
