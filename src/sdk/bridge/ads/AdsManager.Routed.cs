/*
 * Thin layer between the rest of AdsManager and the platform's SDK. Each method hands its
 * arguments to Sdk unchanged and keeps nothing, so two calls in a row may give different answers.
 * Rules such as the check for removed adverts lie in the callers, not here. Many methods also
 * write a log line, after the SDK has returned.
 */
namespace KVNSDK;

// Asked of the SDK each time.
public sealed partial class AdsManager
{
    internal bool IsShowVideoStatic() => Sdk.IsShowVideoStatic();
    internal bool IsVideoReadyStatic() => Sdk.IsVideoReadyStatic();
    public bool IsVideoDefaultShowStatic() => Sdk.IsVideoDefaultShowStatic();
    internal void ShowVideoStatic(int flag) => Sdk.ShowVideoStatic(flag);
    public int GetVideoStatus() => Sdk.GetVideoStatus();

    internal void RequestVideoStatic(int flag)
    {
        Sdk.RequestVideoStatic(flag);
        CLog.AdsLog($"调用代理层requestVideoStatic:flag[{flag}]");
    }

    public bool IsCustomVideoReadyStatic(int flag)
    {
        // The answer is held in a local so that the logged value and the returned one come from a
        // single SDK call.
        var isReady = Sdk.IsCustomVideoReadyStatic(flag);
        CLog.AdsLog($"调用代理层isCustomVideoReadyStatic:flag[{flag}] 结果为:[{isReady}]");
        return isReady;
    }

    public int GetDrawVideoButtonStatusStatic()
    {
        var status = Sdk.GetDrawVideoButtonStatusStatic();
        CLog.AdsLog($"调用代理层getDrawVideoButtonStatusStatic: 结果为:[{status}]");
        return status;
    }

    public void ShowDrawVideoStatic()
    {
        Sdk.ShowDrawVideoStatic();
        CLog.AdsLog("调用代理层showDrawVideoStatic:");
    }

    internal void SetRemoveVideoAdsStatic()
    {
        Sdk.SetRemoveVideoAdsStatic();
        CLog.AdsLog("调用代理层setRemoveVideoAdsStatic:");
    }

    internal int GetRemoveVideoAdsState()
    {
        var state = Sdk.GetRemoveVideoAdsState();
        CLog.AdsLog($"调用代理层getRemoveVideoAdsState: 结果为:[{state}]");
        return state;
    }

    /// <summary>
    /// Touches only the SDK's state; RemoveAdsState in the saved data stays as it is.
    /// </summary>
    public void SetRestoreVideoAdsStatic()
    {
        Sdk.SetRestoreVideoAdsStatic();
        CLog.AdsLog("调用代理层setRestoreVideoAdsStatic:");
    }

    internal void ShowInterstitialStatic(string game) => Sdk.ShowInterstitialStatic(game);

    /// <summary>
    /// Differs only in its first letter from showInterstitialResult, which receives the later
    /// callback; this one sends the request.
    /// </summary>
    internal bool ShowInterstitialResult(string game, string interName, string mtype)
    {
        var isShown = Sdk.ShowInterstitialResult(game, interName, mtype);
        CLog.AdsLog($"调用代理层showInterstitialResult:game[{game}]interName[{interName}]mtype[{mtype}] 结果为:[{isShown}]");
        return isShown;
    }

    /// <summary>
    /// The mtype is "0" for ordinary and "1" for timed adverts, as set by the callers.
    /// </summary>
    internal bool IsInterstitialReadyStatic(string game, string mtype)
    {
        var isReady = Sdk.IsInterstitialReadyStatic(game, mtype);
        CLog.AdsLog($"调用代理层isInterstitialReadyStatic:game[{game}]mtype[{mtype}] 结果为:[{isReady}]");
        return isReady;
    }

    internal void ShowBannerStatic(int pos) => Sdk.ShowBannerStatic(pos);
    public void ShowBannerStatic(int pos, bool filterHighMemorySDK) => Sdk.ShowBannerStatic(pos, filterHighMemorySDK);
    internal void HideBannerStatic() => Sdk.HideBannerStatic();
    public float GetBannerSizeScale(int pos) => Sdk.GetBannerSizeScale(pos);
    /// <summary>
    /// The SDK's view alone. If it says 0 but the saved record says 1, this returns 0 while
    /// GetRemoveAdsState_Override returns 1.
    /// </summary>
    public int GetRemoveAdsState() => Sdk.GetRemoveAdsState();
    public bool IsOpenRemoveAds() => Sdk.IsOpenRemoveAds();
    internal void SetRemoveAdsStatic() => Sdk.SetRemoveAdsStatic();
    /// <summary>
    /// Leaves the saved record alone, so a record of 1 still counts as removed afterwards;
    /// SetRestoreAdsStatic_Override also resets it to 0.
    /// </summary>
    public void SetRestoreAdsStatic() => Sdk.SetRestoreAdsStatic();
}
