using System.Collections;
using System.Globalization;

namespace KVNSDK;

// Rewarded videos. Whoever asks for one grants the reward, and only when told of success.
public sealed partial class AdsManager
{
    const double VideoInterval = 4, VideoDelay = 0.2;
    const string Watched = "0", Ready = "2";

    double nextVideo;
    Action<string, bool>? videoPlayAction;

    /// <summary>Watched videos are told to the analytics here, too.</summary>
    public bool IsOpenAdsRepory;

    /// <summary>The callback gets the flag's number and whether the video was watched to its end. Within four seconds of another request nothing happens.</summary>
    public void ShowVide(VideFlag videFlag, Action<string, bool>? CallBack)
    {
        if (Clock.UnscaledTime < nextVideo) return;
        nextVideo = Clock.UnscaledTime + VideoInterval;
        videoPlayAction = CallBack;
        StartRoutine(ShowVideo((int)videFlag));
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
            ShowVideoStatic(flag);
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
    }

    void EndVideo(string flag, bool isWatched)
    {
        MsgDispatcher.SendMessage(GlobalEventType.AdsPlayCallBack, isWatched);
        AnswerVideo(flag, isWatched);
    }

    /// <summary>Once a request: a result that comes twice pays once.</summary>
    void AnswerVideo(string flag, bool isWatched)
    {
        var answer = videoPlayAction;
        videoPlayAction = null;
        answer?.Invoke(flag, isWatched);
    }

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
