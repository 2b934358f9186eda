namespace GameFramework;

/// <summary>Returns the URLs of the protocols, and contains those of the protocols that games add.</summary>
public static class HttpUrl
{
    static readonly Dictionary<int, string> s_addedUrls = [];
    static string s_baseUrl = "";
    static bool hasUrls;

    static HttpUrl() => App.Exited += () =>
    {
        s_addedUrls.Clear();
        (s_baseUrl, hasUrls) = ("", false);
    };

    internal static void InitUrls(string baseUrl)
    {
        if (baseUrl.Length > 0) s_baseUrl = baseUrl;
        hasUrls = true;
    }

    public static string? GetUrl(int protocolId)
    {
        if (HttpProtocol.Find(protocolId) is not { IsOnlyForLogin: false, Path.Length: > 0 } protocol) return s_addedUrls.GetValueOrDefault(protocolId);
        return hasUrls ? s_baseUrl + protocol.Path : null;
    }

    /// <summary>Adds the URL of a game's own protocol. <paramref name="withBaseUrl"/> puts the current base URL in front of it.</summary>
    public static void AddUrl(int protocolId, string url, bool withBaseUrl)
    {
        if (!s_addedUrls.TryAdd(protocolId, withBaseUrl ? s_baseUrl + url : url)) CLog.Error($"重复定义的协议Url{protocolId}");
    }

    public static void ClearAddedUrls() => s_addedUrls.Clear();
}
