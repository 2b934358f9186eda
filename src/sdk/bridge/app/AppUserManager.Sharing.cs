/*
 * Prepares the arguments of a share and hands them to ShareText or ShareApp, or directly to Sdk
 * for dynamic links. The ShowShareApp overloads call one another from the fewest parameters to the
 * most, and each adds one default: empty Args, an empty image, then a count of 0. Dynamic links
 * are sent as the JSON of a DynamicLinksData.
 */
using static KVNSDK.SdkLog;

namespace KVNSDK;

public sealed partial class AppUserManager
{
    public bool IsShowShare_Override() => !AppSetting.IsVersionPackage && IsShowShare();

    /// <summary>Shares a text and the SDK's own link. The text is an online parameter; `DefaultTitle` is used if that is missing.</summary>
    [KnownOutside] public void ShowShare(string? DefaultTitle, string? Url)
    {
        var text = AppInfoManager.Instance!.GetOnlineConfigParams("EnShare");
        if (string.IsNullOrEmpty(text)) text = DefaultTitle;
        var link = GetShareUrl();
        // Title and content are the same, joined without a separator: "Play" and the link "L" give
        // "PlayL".
        ShareText(text + link, text + link, link);
    }

    public void ShowShareApp(int ShareType, string? Title, string? DefaulContent) => ShowShareApp(ShareType, Title, DefaulContent, []);

    public void ShowShareApp(int ShareType, string? Title, string? DefaulContent, string[]? Args) => ShowShareApp(ShareType, Title, DefaulContent, "", Args);

    public void ShowShareApp(int ShareType, string? Title, string? DefaulContent, string? ShareImg, string[]? Args) =>
        ShareApp(ShareType, Title, DefaulContent, ShareImg, Args, 0);

    /// <summary>
    /// Passes null as Args, where the shortest ShowShareApp passes an empty array.
    /// </summary>
    [KnownOutside] public void WXShareAppMessage(string? title, string? imgURL) => ShareApp(0, title, "", imgURL, null, 0);

    [KnownOutside] public void FirebaseDynamicLinks(string? Title, string? DefaulContent, string? urlparam) =>
        GameShareDynamicLinks(PlainJson.ConvertToJson(new DynamicLinksData { title = Title, content = DefaulContent, urlparam = urlparam }));

    [KnownOutside] public string? FirebaseGetDynamicLinks() => GameGetCurDynamicLinks();

    internal void GameShareDynamicLinks(string? aJson)
    {
        // Logged only after the call, so an exception from the SDK leaves no log line.
        Sdk.GameShareDynamicLinks(aJson);
        CLog.SDKLog($"调用代理层gameShareDynamicLinks:aJson[{aJson}]");
    }

    internal string? GameGetCurDynamicLinks() => LogAndReturnAnswer("gameGetCurDynamicLinks", Sdk.GameGetCurDynamicLinks());
}
