namespace GameFramework;

/// <summary>
/// The servers of whoever publishes the program, told by settings of the environment. Where nothing is told,
/// nothing is asked.
/// </summary>
public static class ServerAddress
{
    /// <summary>Collects the log; only its host is told.</summary>
    public static string RemoteLog => Setting("TOY_BATTLES_LOG_HOST") is { Length: > 0 } host ? $"https://{host}/api/logs/collect" : "";
    /// <summary>The enciphered table of the games' service domains.</summary>
    public static string DomainTable => Setting("TOY_BATTLES_DOMAIN_TABLE");

    /// <summary>Tells the time; only its host is told.</summary>
    public static string TimeService => Setting("TOY_BATTLES_TIME_HOST") is { Length: > 0 } host ? $"https://{host}/DateServ/date/getCurrentTime.do" : "";

    static string Setting(string name) => Environment.GetEnvironmentVariable(name)?.Trim() ?? "";
}
