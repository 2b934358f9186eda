namespace GameFramework;

/// <summary>
/// The URLs of the publisher's servers, read from environment variables. If a variable isn't set, its URL is empty and no
/// requests are sent.
/// </summary>
public static class ServerAddress
{
    /// <summary>The URL to which log lines are sent. The environment variable contains only the host.</summary>
    public static string RemoteLog => BuildUrlFromEnvironment("TOY_BATTLES_LOG_HOST", "/api/logs/collect");
    /// <summary>The URL of the encrypted table with the domains of the game services.</summary>
    public static string DomainTable => ReadEnvironmentVariableOrEmpty("TOY_BATTLES_DOMAIN_TABLE");

    /// <summary>The URL that returns the current time. The environment variable contains only the host.</summary>
    public static string TimeService => BuildUrlFromEnvironment("TOY_BATTLES_TIME_HOST", "/DateServ/date/getCurrentTime.do");

    /// <summary>The root URL of the game servers, which store accounts, saves and activities. Has no "/" at its end.</summary>
    public static string GameServer => ReadEnvironmentVariableOrEmpty("TOY_BATTLES_GAME_SERVER").TrimEnd('/');
    /// <summary>The name of the player's account on the game servers. If it is empty, the program doesn't log in.</summary>
    public static string Account => ReadEnvironmentVariableOrEmpty("TOY_BATTLES_ACCOUNT");
    /// <summary>The root URL from which newer content is downloaded. Has no "/" at its end.</summary>
    public static string ContentHost => ReadEnvironmentVariableOrEmpty("TOY_BATTLES_CONTENT_HOST").TrimEnd('/');

    /// <summary>The URL of the chat assistant. Two environment variables contain its host and the name of its deployment.</summary>
    public static string Chat => ReadEnvironmentVariableOrEmpty("TOY_BATTLES_CHAT_DEPLOYMENT") is { Length: > 0 } deployment
        ? BuildUrlFromEnvironment("TOY_BATTLES_CHAT_HOST",
            $"/openai/deployments/{Uri.EscapeDataString(deployment)}/chat/completions?api-version=2023-03-15-preview")
        : "";
    /// <summary>The API key for the chat assistant. Must never be logged.</summary>
    public static string ChatKey => ReadEnvironmentVariableOrEmpty("TOY_BATTLES_CHAT_KEY");

    /// <summary>Whether the program may send requests.</summary>
    public static bool IsAnySet => ((string[])[RemoteLog, DomainTable, TimeService, GameServer, ContentHost, Chat]).Any(static url => url.Length > 0);

    static string ReadEnvironmentVariableOrEmpty(string name) => Environment.GetEnvironmentVariable(name)?.Trim() ?? "";

    /// <summary>Returns the URL of a path on the server that an environment variable names. Uses https if the variable has no scheme.</summary>
    static string BuildUrlFromEnvironment(string variable, string path) => ReadEnvironmentVariableOrEmpty(variable) switch
    {
        "" => "",
        var host when host.Contains("://") => host.TrimEnd('/') + path,
        var host => $"https://{host}{path}",
    };
}
