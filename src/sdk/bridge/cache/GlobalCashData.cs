namespace KVNSDK;

/// <summary>What the SDK's managers remember for all games of an installation.</summary>
public sealed class GlobalCashData
{
    /// <summary>Every game that was ever started, in that order.</summary>
    public List<string> GameIsplayed = [];
    public string lastGameName = "";
    /// <summary>Made on this device.</summary>
    public string? dev_id;
}
