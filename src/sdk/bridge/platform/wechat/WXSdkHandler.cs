/*
 * Defines what a WeChat build has to supply; WXSdkManager passes the game's static calls to the
 * handler that Init received, with the arguments unchecked.
 */
namespace KVNSDK;

/// <summary>Handles the calls of <see cref="WXSdkManager"/>. Builds for the WeChat platform implement it.</summary>
[KnownOutside("For builds inside another app.")]
public abstract class WXSdkHandler
{
    public abstract void Update();
    public abstract void CreateBanner(WXCreateBannerAdParam[] AdParam);
    public abstract void CreateInterstitial(WXCreateInterstitialAdParam[] AdParam);
    public abstract void CreateVideo(WXCreateRewardedVideoAdParam[] AdParam);
    public abstract void ShowBanner();
    public abstract void HideBanner();
    public abstract void ShowInterstitial();
    /// <summary>
    /// The manager hands CallBack on without ever running it, so it's up to the handler to report
    /// the outcome.
    /// </summary>
    public abstract void ShowVideo(Action<string, bool> CallBack);
    public abstract bool AdsIsReady();
    public abstract void ReportEventNow(string eventStr, string labelStr);
    public abstract void ReportEventCount(string eventStr, string labelStr, WxReportType type);
    public abstract void OnNewEvent(string eventId, string jsonProperties);
    public abstract void ShareAppMessage(string title, string imgURL);
    public abstract string? GetOnlineConfigParams(string paramKey);
    public abstract void ShowToast(string msg);
    public abstract WXAccountInfo? GetAccountInfoSync();
    /// <summary>
    /// Virtual where the other operations are abstract, so a handler without login still compiles.
    /// LoginCallBack is then never run.
    /// </summary>
    public virtual void Login(int inOrOut, Action<int, string> LoginCallBack) { }
}
