/*
 * Shows adverts between levels once the player hasn't removed adverts and the program has run long
 * enough. The public methods pass CheckCanShowInterst first, then ask the SDK and may start a
 * short pause. The outcome comes back later through the two FromNative methods, which raise the
 * events.
 */
using System.Collections;

namespace KVNSDK;

// Adverts between levels.
public sealed partial class AdsManager
{
    /// <summary>
    /// Timed and Shown are both "1" but unrelated: the first goes out as mtype, the second is
    /// compared with the result that comes in.
    /// </summary>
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
        // Pauses only if the SDK reports an advert of this type as ready, whereas ShowInterst
        // pauses without asking.
        if (pausesGame && IsInterstitialReadyStatic(GameName, mtype)) StartRoutine(PauseForMoment());
    }

    public bool IsCanShowInters() => CheckCanShowInterst() && IsInterstitialReadyStatic(GameName, Ordinary);
    public bool IsCanShowTimerInters() => CheckCanShowInterst() && IsInterstitialReadyStatic(GameName, Timed);

    /// <summary>
    /// Has an effect besides its answer: each pass sends ShowInterst, also when only
    /// IsCanShowInters asked.
    /// </summary>
    bool CheckCanShowInterst()
    {
        if (IsOpenRemoveAds_Override()) return false;
        var duration = SDKToolManager.Instance?.GetDurationTimeStatic() ?? 0;
        // The limit itself counts as reached: with a limit of 60, a duration of 45 fails and 60
        // passes. Without a tool manager the duration is 0, so only a limit of 0 or less passes.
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
        // Unscaled time keeps the wait running even when the game's time scale is 0.
        yield return Wait.UnscaledSeconds(PauseTime);
        pause.End();
        Log.Info("激活游戏---开始 ");
    }
}
