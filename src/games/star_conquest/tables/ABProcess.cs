namespace Proj_rivo.ABProcess;

/// <summary>The group of players that an installation belongs to, as the SDK numbers them.</summary>
public enum ABChannelType { NOAB = -1, channelA, channelB, channelC }

[KnownOutside("Tables of other games tell by it when adverts come.")]
public enum InsertADMode { LevelOver, LevelStart }

public static class ABProcessConst
{
    /// <summary>None for an unknown group or platform.</summary>
    public static ChannelProcedureConfig? GetChannelProcedureConfig(int abChannel, int releasePlatform)
    {
        if (!GameModule.Config.dicChannel.TryGetValue(releasePlatform, out var row)) return null;
        int? procedure = (ABChannelType)abChannel switch
        {
            ABChannelType.NOAB => row.noAB,
            ABChannelType.channelA => row.channelA,
            ABChannelType.channelB => row.channelB,
            ABChannelType.channelC => row.channelC,
            _ => null,
        };
        return procedure is { } id ? GameModule.Config.dicChannelProcedure.GetValueOrDefault(id) : null;
    }
}
