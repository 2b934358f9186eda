/*
 * Runs loop timers of the framework's `TimeModule` for a game mode and gives access to the one for
 * a level. The mode timer calls `ReportGameModelPlayTime`, which passes the time on as ordinary
 * mode play time. Timers are kept by ID, and `RemoveLoopTimers` drops the mode timer when the game
 * ends.
 */
namespace KVNSDK;

// Timers of the framework for games that measure modes and levels themselves.
public sealed partial class ReportManager
{
    const int LoopSeconds = 30, NoTimer = -1;

    /// <summary>
    /// Timer IDs by mode name. `AddGmaeModeTimer` keeps it to one entry at most.
    /// </summary>
    readonly Dictionary<string, int> dicGameModelLoopTimer = [];
    int levelLoopTimer = NoTimer;

    static TimeModule Timers => GameFrameEntry.GetModule<TimeModule>();

    public void AddGmaeModeTimer(string mineGameModel)
    {
        // Both refusals leave the running timer untouched; they differ only in the message.
        if (dicGameModelLoopTimer.ContainsKey(mineGameModel)) CLog.Error($"已存在当前模式[{mineGameModel}]的计时器");
        else if (dicGameModelLoopTimer.Count > 0) CLog.Error("模式计时器必须唯一，请先停掉之前的模式计时器");
        else
            dicGameModelLoopTimer[mineGameModel] =
                Timers.AddLoopTimer(LoopSeconds, usesGamePause: true, ReportGameModelPlayTime, starts: true, usesTimeScale: false);
    }

    public void StopGameModeTimer(string mineGameModel)
    {
        if (dicGameModelLoopTimer.Remove(mineGameModel, out var id)) Timers.RemoveLoopTimer(id, ReportGameModelPlayTime);
    }

    public void ReportGameModelPlayTime(int times)
    {
        Log.Info("Old---ReportGameModelPlayTime");
        NewReportGameModelPlayTime(times, times);
    }

    public int GetGameLevelTime() => Timers.GetLoopTimerValue(levelLoopTimer);
    public void PauseGameLoopTimer() => Timers.PauseLoopTimer(levelLoopTimer, _ => Timers.ResetLoopTimer(levelLoopTimer, false));
    public void PlayGameLoopTimer() => Timers.PlayLoopTimer(levelLoopTimer);

    public void StopGameLoopTimer(bool IsReportLastTimes)
    {
        if (levelLoopTimer == NoTimer) return;
        Timers.RemoveLoopTimer(levelLoopTimer);
        levelLoopTimer = NoTimer;
    }

    /// <summary>
    /// Clearing matters as much as removing the timers: a leftover entry would make
    /// `AddGmaeModeTimer` refuse the next game's timer.
    /// </summary>
    void RemoveLoopTimers()
    {
        foreach (var id in dicGameModelLoopTimer.Values) Timers.RemoveLoopTimer(id);
        dicGameModelLoopTimer.Clear();
    }
}
