namespace Proj_rivo.ABProcess;

/// <summary>The test groups for variants of the game, as the SDK numbers them.</summary>
public enum ABChannelType { NOAB = -1, channelA, channelB, channelC }

[KnownOutside("Tables of other games use it for the time of adverts.")]
public enum InsertADMode { LevelOver, LevelStart }

public static class ABProcessConst
{
    /// <summary>Returns the settings of the game variant that a test group plays on a release platform, or null if the tables have none.</summary>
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
