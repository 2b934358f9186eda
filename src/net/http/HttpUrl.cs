namespace GameFramework;

/// <summary>Contains the URL of each protocol.</summary>
public static class HttpUrl
{
    /// <summary>The range of protocols whose URLs are fixed.</summary>
    const int FirstFixed = 2, LastFixed = 17;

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

    public static string? GetUrl(int protocolId) =>
        protocolId is < FirstFixed or > LastFixed ? s_addedUrls.GetValueOrDefault(protocolId)
        : hasUrls ? s_baseUrl + GetPath((HttpProtocolType)protocolId)
        : null;

    /// <summary>Adds the URL of a game's own protocol. <paramref name="withBaseUrl"/> puts the current base URL in front of it.</summary>
    public static void AddUrl(int protocolId, string url, bool withBaseUrl)
    {
        if (!s_addedUrls.TryAdd(protocolId, withBaseUrl ? s_baseUrl + url : url)) CLog.Error($"重复定义的协议Url{protocolId}");
    }

    public static void ClearAddedUrls() => s_addedUrls.Clear();

    internal static string GetPath(HttpProtocolType protocol) => protocol switch
    {
        HttpProtocolType.ServerTime => "/sys/nowTime",
        HttpProtocolType.Login => "/auth/login",
        HttpProtocolType.UpLoadPlayerData => "/data/private/update",
        HttpProtocolType.GetAllPlayerData => "/data/private/getall",
        HttpProtocolType.GetPlayerData => "/data/private/get",
        HttpProtocolType.DeletePlayerData => "/data/private/delete",
        HttpProtocolType.GetOtherPlayerData => "/data/visit/get",
        HttpProtocolType.UploadCommonData => "/data/public/update",
        HttpProtocolType.GetCommonData => "/data/public/get",
        HttpProtocolType.DeleteCommonData => "/data/public/delete",
        HttpProtocolType.Version => "/data/private/version",
        HttpProtocolType.UserIsExists => "/data/private/exists",
        HttpProtocolType.CutoverLogin => "/data/bind",
        HttpProtocolType.LoginOut => "/data/unreg",
        HttpProtocolType.UploadUserExt => "/data/user/ext",
        HttpProtocolType.LoginForcedBind => "/auth/unsafe/bind",
        HttpProtocolType.DataUploaded => "/data/user/uploaded",
        HttpProtocolType.GetUserAttachment => "/data/attachment/get",
        _ => "",
    };
}
