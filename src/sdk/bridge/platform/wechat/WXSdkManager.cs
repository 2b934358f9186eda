/*
 * Forwards the game's static calls to a single WXSdkHandler held in adsHandler. Init has to come
 * first; before it, and again after App.Exited, actions are dropped and questions answer null or
 * false. A callback given to ShowVideo or Login is dropped with its call, so code that waits for
 * it gets no answer.
 */
namespace KVNSDK;

/// <summary>Gives access to the services of the WeChat platform. Calls do nothing until <see cref="Init"/> has set a handler.</summary>
[KnownOutside("For games on the WeChat platform.")]
public static class WXSdkManager
{
    static WXSdkHandler? adsHandler;

    /// <summary>
    /// Runs once, before the class is first used, so there is just one subscription. Clearing the
    /// field keeps the static reference from holding the handler after exit.
    /// </summary>
    static WXSdkManager() => App.Exited += () => adsHandler = null;

    /// <summary>
    /// A second call replaces the earlier handler without notifying it, and adverts created through
    /// the old one aren't created again.
    /// </summary>
    public static void Init(WXSdkHandler handler) => adsHandler = handler;

    /// <summary>
    /// Nothing in this class calls it, so the handler's regular work depends on the game doing so.
    /// </summary>
    public static void Update() => adsHandler?.Update();
    public static void CreateBanner(WXCreateBannerAdParam[] AdParam) => adsHandler?.CreateBanner(AdParam);
    public static void CreateInterstitial(WXCreateInterstitialAdParam[] AdParam) => adsHandler?.CreateInterstitial(AdParam);
    public static void CreateVideo(WXCreateRewardedVideoAdParam[] AdParam) => adsHandler?.CreateVideo(AdParam);
    public static void ShowBanner() => adsHandler?.ShowBanner();
    public static void HideBanner() => adsHandler?.HideBanner();
    public static void ShowInterstitial() => adsHandler?.ShowInterstitial();
    public static void ShowVideo(Action<string, bool> CallBack) => adsHandler?.ShowVideo(CallBack);
    public static void ReportEventNow(string eventStr, string labelStr) => adsHandler?.ReportEventNow(eventStr, labelStr);
    public static void ReportEventCount(string eventStr, string labelStr, WxReportType type) => adsHandler?.ReportEventCount(eventStr, labelStr, type);
    public static void OnNewEvent(string eventId, string jsonProperties) => adsHandler?.OnNewEvent(eventId, jsonProperties);
    public static void ShareAppMessage(string title, string imgURL) => adsHandler?.ShareAppMessage(title, imgURL);
    public static string? GetOnlineConfigParams(string paramKey) => adsHandler?.GetOnlineConfigParams(paramKey);
    public static void ShowToast(string msg) => adsHandler?.ShowToast(msg);
    /// <summary>
    /// Null can mean that no handler is set or that the handler had no answer.
    /// </summary>
    public static WXAccountInfo? GetAccountInfoSync() => adsHandler?.GetAccountInfoSync();
    public static void Login(int inOrOut, Action<int, string> LoginCallBack) => adsHandler?.Login(inOrOut, LoginCallBack);

    /// <summary>
    /// A missing handler counts as not ready. The warning tells this case apart from adverts that
    /// simply haven't loaded.
    /// </summary>
    public static bool AdsIsReady()
    {
        if (adsHandler != null) return adsHandler.AdsIsReady();
        Log.Warning("微信广告实例未初始化");
        return false;
    }

    /// <summary>Sends an event only the first time. The game's own record remembers the sent events, because the platform doesn't.</summary>
    public static void OnNewEventOnlyOnce(string eventId, string jsonProperties) =>
        CashDataUtility.ReportOnce(eventId, () => OnNewEvent(eventId, jsonProperties));
}
