using System.Collections;
using System.Globalization;
using static KVNSDK.SdkLog;

namespace KVNSDK;

/// <summary>Rewarded videos, interstitials and banners.</summary>
[KnownOutside]
public sealed partial class AdsManager : Component
{
    static readonly AdsAndroid android = new();
    static AdsManager? instance;

    static ISDK Sdk => KVNSDKManager.Route(android);

    /// <summary>None until the SDK is up.</summary>
    public static AdsManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;

    /// <summary>Name and mode of the running game; goes with every request for an interstitial.</summary>
    internal string GameName = "SDKTest";

    // Strips at the edge of the screen, and players who have removed the adverts. Their rewarded videos stay.

    const int Removed = 1;

    public void ShowBanner(int Pos, bool filterHighMemorySDK)
    {
        if (!IsOpenRemoveAds_Override()) ShowBannerStatic(Pos, filterHighMemorySDK);
    }

    public void HideBanner() => HideBannerStatic();

    /// <summary>Only mini-game platforms have them.</summary>
    public void ShowIconAds() => Sdk.ShowIconAds();

    /// <summary>1 when the SDK or our own record says that the adverts are removed.</summary>
    public int GetRemoveAdsState_Override()
    {
        var knows = GetRemoveAdsState() == Removed ? "SDK" : CashDataUtility.SDKCashData.RemoveAdsState == Removed ? "框架" : null;
        if (knows == null) return 0;
        Log.Info(knows + "去广告值为1");
        return Removed;
    }

    public bool IsOpenRemoveAds_Override() => GetRemoveAdsState_Override() == Removed;

    public void SetRemoveAds_M()
    {
        if (CashDataUtility.SDKCashData.RemoveAdsState != Removed) Remember(Removed);
        if (GetRemoveAdsState() != Removed) SetRemoveAdsStatic();
        else CLog.AdsLog("Ads:已经处于去广告状态了");
    }

    public void SetRestoreAdsStatic_Override()
    {
        SetRestoreAdsStatic();
        Remember(0);
    }

    static void Remember(int state)
    {
        CashDataUtility.SDKCashData.RemoveAdsState = state;
        CashDataUtility.SaveCashData();
    }

    // Adverts between levels.

    const string Ordinary = "0", Timed = "1", Shown = "1";
    const double PauseTime = 0.5;

    readonly ShortPause pause = new();

    /// <summary>How long the program must have run before the first one.</summary>
    float FirstInterstTimes;

    /// <summary>Whether one was shown.</summary>
    public event Action<bool>? InterstPlayCallBack;
    public event Action? InterstCloseCallBack;

    public void SetFirstInterstTimes(float tiems) => FirstInterstTimes = tiems;

    /// <summary>Asks for one, and may keep the game still for half a second meanwhile.</summary>
    public void ShowInterst(bool IsPauseGame)
    {
        if (!CheckCanShowInterst()) return;
        ShowInterstitialStatic(GameName);
        if (IsPauseGame) StartRoutine(PauseForMoment());
    }

    public void ShowInterstNew(string interName, bool IsPauseGame) => Show(interName, Ordinary, IsPauseGame);
    public void ShowTimerInterst(string interName, bool IsPauseGame) => Show(interName, Timed, IsPauseGame);

    void Show(string interName, string mtype, bool pausesGame)
    {
        if (!CheckCanShowInterst()) return;
        ShowInterstitialResult(GameName, interName, mtype);
        if (pausesGame && IsInterstitialReadyStatic(GameName, mtype)) StartRoutine(PauseForMoment());
    }

    public bool IsCanShowInters() => CheckCanShowInterst() && IsInterstitialReadyStatic(GameName, Ordinary);
    public bool IsCanShowTimerInters() => CheckCanShowInterst() && IsInterstitialReadyStatic(GameName, Timed);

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
        InterstPlayCallBack?.Invoke(Util.TextOf(Util.DataParse(data), "result") == Shown);
    }

    [FromNative]
    void showInterstitialClose()
    {
        CLog.AdsLog("Ads:收到插屏关闭回调");
        InterstCloseCallBack?.Invoke();
    }

    IEnumerator PauseForMoment()
    {
        Log.Info("暂停游戏---开始");
        pause.Begin();
        yield return Wait.UnscaledSeconds(PauseTime);
        pause.End();
        Log.Info("激活游戏---开始 ");
    }

    // Asked of the SDK each time.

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

    public bool IsCustomVideoReadyStatic(int flag) => LogAnswer("isCustomVideoReadyStatic", Sdk.IsCustomVideoReadyStatic(flag), $"flag[{flag}]", LogTAG.Ads);

    public int GetDrawVideoButtonStatusStatic() => LogAnswer("getDrawVideoButtonStatusStatic", Sdk.GetDrawVideoButtonStatusStatic(), tag: LogTAG.Ads);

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

    internal int GetRemoveVideoAdsState() => LogAnswer("getRemoveVideoAdsState", Sdk.GetRemoveVideoAdsState(), tag: LogTAG.Ads);

    public void SetRestoreVideoAdsStatic()
    {
        Sdk.SetRestoreVideoAdsStatic();
        CLog.AdsLog("调用代理层setRestoreVideoAdsStatic:");
    }

    internal void ShowInterstitialStatic(string game) => Sdk.ShowInterstitialStatic(game);

    internal bool ShowInterstitialResult(string game, string interName, string mtype) =>
        LogAnswer("showInterstitialResult", Sdk.ShowInterstitialResult(game, interName, mtype), $"game[{game}]interName[{interName}]mtype[{mtype}]",
            LogTAG.Ads);

    internal bool IsInterstitialReadyStatic(string game, string mtype) =>
        LogAnswer("isInterstitialReadyStatic", Sdk.IsInterstitialReadyStatic(game, mtype), $"game[{game}]mtype[{mtype}]", LogTAG.Ads);

    internal void ShowBannerStatic(int pos) => Sdk.ShowBannerStatic(pos);
    public void ShowBannerStatic(int pos, bool filterHighMemorySDK) => Sdk.ShowBannerStatic(pos, filterHighMemorySDK);
    internal void HideBannerStatic() => Sdk.HideBannerStatic();
    public float GetBannerSizeScale(int pos) => Sdk.GetBannerSizeScale(pos);
    public int GetRemoveAdsState() => Sdk.GetRemoveAdsState();
    public bool IsOpenRemoveAds() => Sdk.IsOpenRemoveAds();
    internal void SetRemoveAdsStatic() => Sdk.SetRemoveAdsStatic();
    public void SetRestoreAdsStatic() => Sdk.SetRestoreAdsStatic();

    // Rewarded videos. Whoever asks for one grants the reward, and only when told of success.

    const double VideoInterval = 4, VideoDelay = 0.2;
    /// <summary>So long an SDK that doesn't answer may keep the game from hearing presses. A late answer pays all the same.</summary>
    const double Patience = 10;
    const string Watched = "0", Ready = "2";

    double nextVideo;
    string videoFlag = "";
    Routine? videoRequest;
    Action<string, bool>? videoPlayAction;

    /// <summary>Watched videos are told to the analytics here, too.</summary>
    public bool IsOpenAdsRepory;

    /// <summary>
    /// The callback gets the flag's number and whether the video was watched to its end. Until then no other press
    /// counts. Within four seconds of another request there is none.
    /// </summary>
    public void ShowVide(VideFlag videFlag, Action<string, bool>? CallBack)
    {
        var flag = ((int)videFlag).ToString(CultureInfo.InvariantCulture);
        if (Clock.UnscaledTime < nextVideo)
        {
            CallBack?.Invoke(flag, false);
            return;
        }
        ForgetVideo()?.Invoke(videoFlag, false);
        nextVideo = Clock.UnscaledTime + VideoInterval;
        (videoPlayAction, videoFlag, Input.IsBlocked) = (CallBack, flag, true);
        videoRequest = StartRoutine(ShowVideo((int)videFlag));
    }

    /// <summary>Presses count again. Whoever asked is told by the caller, or by nobody when his game is left.</summary>
    internal Action<string, bool>? ForgetVideo()
    {
        var asker = videoPlayAction;
        videoRequest?.Stop();
        (videoPlayAction, videoRequest, Input.IsBlocked) = (null, null, false);
        return asker;
    }

    IEnumerator ShowVideo(int flag)
    {
        yield return Wait.UnscaledSeconds(VideoDelay);
        MsgDispatcher.SendMessage(GlobalEventType.ShowAdsVideo);
        var flagText = flag.ToString(CultureInfo.InvariantCulture);
        if (AppSetting.IsVersionPackage)
        {
            nextVideo = Clock.UnscaledTime;
            AnswerVideo(flagText, true);
        }
        else if (GlobalData.JumpVideo) AnswerVideo(flagText, true);
        // Nobody would ever send a result.
        else if (KVNSDKManager.IsIgnoreSDK) EndVideo(flagText, false);
        else
        {
            GlobalData.IsLookVideo = true;
            try { ShowVideoStatic(flag); }
            catch (Exception failure)
            {
                Log.Error(failure);
                afterVideo("");
            }
            yield return Wait.UnscaledSeconds(Patience);
            Input.IsBlocked = false;
        }
    }

    [FromNative]
    void afterVideo(string data)
    {
        GlobalData.IsLookVideo = false;
        var values = Util.DataParse(data);
        var (videoFlag, result) = (Util.TextOf(values, "videoFlag"), Util.TextOf(values, "result"));
        Log.Info($"Ads:解析视频回调：videoFlag[{videoFlag}] result[{result}] ");
        var isWatched = result == Watched;
        if (isWatched && IsOpenAdsRepory) ReportManager.Instance?.ReportVideo(videoFlag);
        EndVideo(videoFlag, isWatched);
        // Whoever looked away meanwhile didn't pause the game: it stood still anyway.
        if (!App.HasFocus) MsgDispatcher.SendMessage(GlobalEventType.GamePause, true);
    }

    void EndVideo(string flag, bool isWatched)
    {
        MsgDispatcher.SendMessage(GlobalEventType.AdsPlayCallBack, isWatched);
        AnswerVideo(flag, isWatched);
    }

    /// <summary>Once a request: a result that comes twice pays once.</summary>
    void AnswerVideo(string flag, bool isWatched) => ForgetVideo()?.Invoke(flag, isWatched);

    [FromNative]
    void setVideoButtonStatus(string data)
    {
        var status = Util.TextOf(Util.DataParse(data), "status");
        Log.Info($"Ads:收到插件视频按钮状态：status[{status}]");
        if (!KVNSDKManager.Instance.IsInstance || AppSetting.IsVersionPackage) return;
        if (!SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false) && !IsVideoDefaultShowStatic()) return;
        Log.Info($"发送按钮状态到业务层：status[{status}]");
        KVNSDKManager.Instance.ChangeVideoBtnState(status == Ready);
        MsgDispatcher.SendMessage(GlobalEventType.VideoButtonStatus, status);
    }

    /// <summary>A video can be played now. Under a store's review there is none, unless the platform shows them all the same.</summary>
    public bool isVideoReady()
    {
        if (AppSetting.IsVersionPackage) return true;
        var isOpen = SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false);
        if (IsVideoDefaultShowStatic() && !isOpen) CLog.Log("审核开，平台通知开启激励视频");
        else if (!isOpen) return false;
        return IsVideoReadyStatic();
    }

    /// <summary>There are rewarded videos at all.</summary>
    public bool IsCanShowVideo() => AppSetting.IsVersionPackage || IsShowVideoStatic();
}
