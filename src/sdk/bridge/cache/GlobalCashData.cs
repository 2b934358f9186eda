namespace KVNSDK;

/// <summary>The data that the SDK's managers store for all games together.</summary>
public sealed class GlobalCashData
{
    /// <summary>Names of all games that were ever started, in the order of their first start.</summary>
    public List<string> GameIsplayed = [];
    public string lastGameName = "";
    /// <summary>A random device ID, generated when the file is first created.</summary>
    public string? dev_id;
}
