using System.Collections;

namespace KVNSDK;

/// <summary>A request for a rewarded video. Blocks the input from the player's press to the end of the video, and passes its result to the callback.</summary>
sealed class VideoRequest(AdsManager ads, VideFlag flag, Action<string, bool>? callback)
{
    const double Interval = 4, Delay = 0.2;
    /// <summary>Seconds to wait for the SDK before the game continues without its result. A later result still grants the reward.</summary>
    const double Timeout = 10;

    Routine? routine;

    /// <summary>Unscaled time from which the next request is accepted.</summary>
    public double NextRequestTime { get; private set; } = Clock.UnscaledTime + Interval;

    public void Start()
    {
        Input.IsBlocked = true;
        routine = ads.StartRoutine(ShowVideo());
    }

    /// <summary>Ends the request without calling its callback.</summary>
    public void Cancel()
    {
        routine?.Stop();
        (callback, routine) = (null, null);
        ContinueGame();
    }

    /// <summary>Unblocks the input, and lets the game pause again when the window loses the focus.</summary>
    static void ContinueGame() => Input.IsBlocked = GlobalData.IsLookVideo = false;

    /// <summary>Ends the request and calls its callback. The callback runs only once, so a repeated result doesn't grant the reward twice.</summary>
    public void Complete(string videoFlag, bool isWatched)
    {
        var answered = callback;
        Cancel();
        answered?.Invoke(videoFlag, isWatched);
    }

    IEnumerator ShowVideo()
    {
        yield return Wait.UnscaledSeconds(Delay);
        MsgDispatcher.SendMessage(GlobalEventType.ShowAdsVideo);
        if (AppSetting.IsVersionPackage)
        {
            NextRequestTime = Clock.UnscaledTime;
            Complete($"{(int)flag}", true);
        }
        else if (GlobalData.JumpVideo) Complete($"{(int)flag}", true);
        // Report a failure at once, because no result would ever arrive without an SDK.
        else if (KVNSDKManager.IsIgnoreSDK) ads.PublishVideoResult($"{(int)flag}", false);
        else
        {
            GlobalData.IsLookVideo = true;
            try { ads.ShowVideoStatic((int)flag); }
            catch (Exception failure)
            {
                Log.Error(failure);
                ads.afterVideo("");
            }
            yield return Wait.UnscaledSeconds(Timeout);
            ContinueGame();
        }
    }
}
