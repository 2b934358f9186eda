using System.Collections;
using System.Globalization;
using static KVNSDK.SdkLog;

namespace KVNSDK;

/// <summary>Shows rewarded videos, interstitials, banners and feed adverts.</summary>
public sealed partial class AdsManager : Component
{
    static readonly AdsAndroid android = new();
    static AdsManager? instance;

    static ISDK Sdk => KVNSDKManager.GetSdkInUse(android);

    /// <summary>The only instance, or null until the SDK is initialised.</summary>
    public static AdsManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;

    /// <summary>Name and mode of the running game, which are sent with every request for an interstitial.</summary>
    internal string GameName = "SDKTest";

    // Banners, and the purchase that removes adverts. Rewarded videos remain available after it.

    const int Removed = 1;

    public void ShowBanner(int Pos, bool filterHighMemorySDK)
    {
        if (!IsOpenRemoveAds_Override()) ShowBannerStatic(Pos, filterHighMemorySDK);
    }

    public void HideBanner() => HideBannerStatic();

    /// <summary>Shows icon adverts, which only mini-game platforms have.</summary>
    public void ShowIconAds() => Sdk.ShowIconAds();

    /// <summary>Returns 1 if the player has removed the adverts, according to the SDK or to our own saved record.</summary>
    public int GetRemoveAdsState_Override()
    {
        var source = GetRemoveAdsState() == Removed ? "SDK" : CashDataUtility.SDKCashData.RemoveAdsState == Removed ? "框架" : null;
        if (source == null) return 0;
        Log.Info(source + "去广告值为1");
        return Removed;
    }

    public bool IsOpenRemoveAds_Override() => GetRemoveAdsState_Override() == Removed;

    public void SetRemoveAds_M()
    {
        if (CashDataUtility.SDKCashData.RemoveAdsState != Removed) SaveRemoveAdsState(Removed);
        if (GetRemoveAdsState() != Removed) SetRemoveAdsStatic();
        else CLog.AdsLog("Ads:已经处于去广告状态了");
    }

    [KnownOutside] public void SetRestoreAdsStatic_Override()
    {
        SetRestoreAdsStatic();
        SaveRemoveAdsState(0);
    }

    static void SaveRemoveAdsState(int state)
    {
        CashDataUtility.SDKCashData.RemoveAdsState = state;
        CashDataUtility.SaveCashData();
    }

    // Interstitials: adverts between levels.

    const string Ordinary = "0", Timed = "1", Shown = "1";
    const double PauseTime = 0.5;

    readonly ShortPause pause = new();

    /// <summary>Seconds that the program must have run before the first interstitial.</summary>
    float FirstInterstTimes;

    /// <summary>Raised when the SDK has handled a request for an interstitial. True if one was shown.</summary>
    [KnownOutside] public event Action<bool>? InterstPlayCallBack;
    [KnownOutside] public event Action? InterstCloseCallBack;

    [KnownOutside] public void SetFirstInterstTimes(float tiems) => FirstInterstTimes = tiems;

    /// <summary>Requests an interstitial. `IsPauseGame` pauses the game for half a second, because the advert takes a moment to appear.</summary>
    public void ShowInterst(bool IsPauseGame)
    {
        if (!CheckCanShowInterst()) return;
        ShowInterstitialStatic(GameName);
        if (IsPauseGame) StartRoutine(PauseGameBriefly());
    }

    [KnownOutside] public void ShowInterstNew(string interName, bool IsPauseGame) => ShowInterstitial(interName, Ordinary, IsPauseGame);
    [KnownOutside] public void ShowTimerInterst(string interName, bool IsPauseGame) => ShowInterstitial(interName, Timed, IsPauseGame);

    void ShowInterstitial(string interName, string mtype, bool pausesGame)
    {
        if (!CheckCanShowInterst()) return;
        ShowInterstitialResult(GameName, interName, mtype);
        if (pausesGame && IsInterstitialReadyStatic(GameName, mtype)) StartRoutine(PauseGameBriefly());
    }

    [KnownOutside] public bool IsCanShowInters() => CheckCanShowInterst() && IsInterstitialReadyStatic(GameName, Ordinary);
    [KnownOutside] public bool IsCanShowTimerInters() => CheckCanShowInterst() && IsInterstitialReadyStatic(GameName, Timed);

    /// <summary>
    /// Returns whether an interstitial may be shown now. If so, also sends the message <see cref="GlobalEventType.ShowInterst"/>, even if the
    /// caller shows none.
    /// </summary>
    bool CheckCanShowInterst()
    {
        if (IsOpenRemoveAds_Override()) return false;
        var duration = SDKToolManager.Instance?.GetDurationTimeStatic() ?? 0;
        var can = FirstInterstTimes <= duration;
        if (can) MsgDispatcher.SendMessage(GlobalEventType.ShowInterst);
        else CLog.AdsLog($"Ads:App运行时长为[{duration}],设置的插屏第一次显示时间为[{FirstInterstTimes}] 是否显示插屏[{can}]");
        return can;
    }

    [FromNative]
    void showInterstitialResult(string data)
    {
        CLog.AdsLog("Ads:收到插屏打开结果回调：" + data);
        InterstPlayCallBack?.Invoke(Util.GetValueAsText(Util.DataParse(data), "result") == Shown);
    }

    [FromNative]
    void showInterstitialClose()
    {
        CLog.AdsLog("Ads:收到插屏关闭回调");
        InterstCloseCallBack?.Invoke();
    }

    IEnumerator PauseGameBriefly()
    {
        Log.Info("暂停游戏---开始");
        pause.PauseTimeAndInput();
        yield return Wait.UnscaledSeconds(PauseTime);
        pause.RestoreTimeAndInput();
        Log.Info("激活游戏---开始 ");
    }

    // Rewarded videos. The caller grants the reward itself, once its callback reports success.

    const string Watched = "0", Ready = "2";

    VideoRequest? lastVideo;

    /// <summary>Whether watched videos are also counted in analytics.</summary>
    public bool IsOpenAdsRepory;

    /// <summary>
    /// Plays a rewarded video. The callback receives the number of the flag, and true if the video was watched to its end. Input is
    /// blocked until then. Fails at once if the previous request was less than four seconds ago.
    /// </summary>
    public void ShowVide(VideFlag videFlag, Action<string, bool>? CallBack)
    {
        if (Clock.UnscaledTime < lastVideo?.NextRequestTime)
        {
            CallBack?.Invoke($"{(int)videFlag}", false);
            return;
        }
        // Drop the callback of a request that the SDK never answered. Reported as a failure, it could close the window that now requests the video again.
        CancelVideoRequest();
        lastVideo = new(this, videFlag, CallBack);
        lastVideo.Start();
    }

    /// <summary>Cancels the current request without calling its callback, because the callback must not run after its game was left.</summary>
    internal void CancelVideoRequest() => lastVideo?.Cancel();

    [FromNative]
    internal void afterVideo(string data)
    {
        GlobalData.IsLookVideo = false;
        var values = Util.DataParse(data);
        var (videoFlag, result) = (Util.GetValueAsText(values, "videoFlag"), Util.GetValueAsText(values, "result"));
        Log.Info($"Ads:解析视频回调：videoFlag[{videoFlag}] result[{result}] ");
        var isWatched = result == Watched;
        if (isWatched && IsOpenAdsRepory) ReportManager.Instance?.ReportVideo(videoFlag);
        PublishVideoResult(videoFlag, isWatched);
        // Losing the focus during a video doesn't pause the game, so pause it now if the window still has no focus.
        if (!App.HasFocus) MsgDispatcher.SendMessage(GlobalEventType.GamePause, true);
    }

    internal void PublishVideoResult(string flag, bool isWatched)
    {
        MsgDispatcher.SendMessage(GlobalEventType.AdsPlayCallBack, isWatched);
        lastVideo?.Complete(flag, isWatched);
    }

    [FromNative]
    void setVideoButtonStatus(string data)
    {
        var status = Util.GetValueAsText(Util.DataParse(data), "status");
        Log.Info($"Ads:收到插件视频按钮状态：status[{status}]");
        if (!KVNSDKManager.Instance.IsInstance || AppSetting.IsVersionPackage) return;
        if (!SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false) && !IsVideoDefaultShowStatic()) return;
        Log.Info($"发送按钮状态到业务层：status[{status}]");
        KVNSDKManager.Instance.ChangeVideoBtnState(status == Ready);
        MsgDispatcher.SendMessage(GlobalEventType.VideoButtonStatus, status);
    }

    /// <summary>Whether a rewarded video can be played now. During a store's review this is false, unless the platform allows videos by default.</summary>
    public bool isVideoReady()
    {
        if (AppSetting.IsVersionPackage) return true;
        var isOpen = SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false);
        if (IsVideoDefaultShowStatic() && !isOpen) CLog.Log("审核开，平台通知开启激励视频");
        else if (!isOpen) return false;
        return IsVideoReadyStatic();
    }

    /// <summary>Returns whether this build offers rewarded videos at all. Use <see cref="isVideoReady"/> to check whether one can be played now.</summary>
    public bool IsCanShowVideo() => AppSetting.IsVersionPackage || IsShowVideoStatic();

    // Calls that are forwarded to the SDK.

    internal bool IsShowVideoStatic() => Sdk.IsShowVideoStatic();
    internal bool IsVideoReadyStatic() => Sdk.IsVideoReadyStatic();
    public bool IsVideoDefaultShowStatic() => Sdk.IsVideoDefaultShowStatic();
    internal void ShowVideoStatic(int flag) => Sdk.ShowVideoStatic(flag);
    [KnownOutside] public int GetVideoStatus() => Sdk.GetVideoStatus();

    [KnownOutside] internal void RequestVideoStatic(int flag)
    {
        Sdk.RequestVideoStatic(flag);
        CLog.AdsLog($"调用代理层requestVideoStatic:flag[{flag}]");
    }

    [KnownOutside] public bool IsCustomVideoReadyStatic(int flag) =>
        LogAndReturnAnswer("isCustomVideoReadyStatic", Sdk.IsCustomVideoReadyStatic(flag), $"flag[{flag}]", LogTAG.Ads);

    public int GetDrawVideoButtonStatusStatic() => LogAndReturnAnswer("getDrawVideoButtonStatusStatic", Sdk.GetDrawVideoButtonStatusStatic(), tag: LogTAG.Ads);

    public void ShowDrawVideoStatic()
    {
        Sdk.ShowDrawVideoStatic();
        CLog.AdsLog("调用代理层showDrawVideoStatic:");
    }

    [KnownOutside] internal void SetRemoveVideoAdsStatic()
    {
        Sdk.SetRemoveVideoAdsStatic();
        CLog.AdsLog("调用代理层setRemoveVideoAdsStatic:");
    }

    [KnownOutside] internal int GetRemoveVideoAdsState() => LogAndReturnAnswer("getRemoveVideoAdsState", Sdk.GetRemoveVideoAdsState(), tag: LogTAG.Ads);

    [KnownOutside] public void SetRestoreVideoAdsStatic()
    {
        Sdk.SetRestoreVideoAdsStatic();
        CLog.AdsLog("调用代理层setRestoreVideoAdsStatic:");
    }

    internal void ShowInterstitialStatic(string game) => Sdk.ShowInterstitialStatic(game);

    internal bool ShowInterstitialResult(string game, string interName, string mtype) =>
        LogAndReturnAnswer("showInterstitialResult", Sdk.ShowInterstitialResult(game, interName, mtype), $"game[{game}]interName[{interName}]mtype[{mtype}]",
            LogTAG.Ads);

    internal bool IsInterstitialReadyStatic(string game, string mtype) =>
        LogAndReturnAnswer("isInterstitialReadyStatic", Sdk.IsInterstitialReadyStatic(game, mtype), $"game[{game}]mtype[{mtype}]", LogTAG.Ads);

    [KnownOutside] internal void ShowBannerStatic(int pos) => Sdk.ShowBannerStatic(pos);
    public void ShowBannerStatic(int pos, bool filterHighMemorySDK) => Sdk.ShowBannerStatic(pos, filterHighMemorySDK);
    internal void HideBannerStatic() => Sdk.HideBannerStatic();
    [KnownOutside] public float GetBannerSizeScale(int pos) => Sdk.GetBannerSizeScale(pos);
    public int GetRemoveAdsState() => Sdk.GetRemoveAdsState();
    [KnownOutside] public bool IsOpenRemoveAds() => Sdk.IsOpenRemoveAds();
    internal void SetRemoveAdsStatic() => Sdk.SetRemoveAdsStatic();
    [KnownOutside] public void SetRestoreAdsStatic() => Sdk.SetRestoreAdsStatic();
}
