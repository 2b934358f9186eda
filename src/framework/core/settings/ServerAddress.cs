namespace GameFramework;

/// <summary>
/// The servers of whoever publishes the program, told by settings of the environment. Where nothing is told,
/// nothing is asked.
/// </summary>
public static class ServerAddress
{
    /// <summary>Collects the log; only its host is told.</summary>
    public static string RemoteLog => BuildAddress("TOY_BATTLES_LOG_HOST", "/api/logs/collect");
    /// <summary>The enciphered table of the games' service domains.</summary>
    public static string DomainTable => ReadSetting("TOY_BATTLES_DOMAIN_TABLE");

    /// <summary>Tells the time; only its host is told.</summary>
    public static string TimeService => BuildAddress("TOY_BATTLES_TIME_HOST", "/DateServ/date/getCurrentTime.do");

    /// <summary>Accounts, saves and activities: the root, without a "/" at its end.</summary>
    public static string GameServer => ReadSetting("TOY_BATTLES_GAME_SERVER").TrimEnd('/');
    /// <summary>Who plays there. Without a name nobody logs in.</summary>
    public static string Account => ReadSetting("TOY_BATTLES_ACCOUNT");
    /// <summary>Where newer content is published: the root, without a "/" at its end.</summary>
    public static string ContentHost => ReadSetting("TOY_BATTLES_CONTENT_HOST").TrimEnd('/');

    /// <summary>An assistant that answers questions; its host and the name of its deployment are told.</summary>
    public static string Chat => ReadSetting("TOY_BATTLES_CHAT_DEPLOYMENT") is { Length: > 0 } deployment
        ? BuildAddress("TOY_BATTLES_CHAT_HOST", $"/openai/deployments/{Uri.EscapeDataString(deployment)}/chat/completions?api-version=2023-03-15-preview")
        : "";
    /// <summary>Lets the program ask there. It is never logged.</summary>
    public static string ChatKey => ReadSetting("TOY_BATTLES_CHAT_KEY");

    static string ReadSetting(string name) => Environment.GetEnvironmentVariable(name)?.Trim() ?? "";

    /// <summary>A host alone is asked over https.</summary>
    static string BuildAddress(string setting, string path) => ReadSetting(setting) switch
    {
        "" => "",
        var host when host.Contains("://") => host.TrimEnd('/') + path,
        var host => $"https://{host}{path}",
    };
}
