/*
 * Reports the start of games and modes and measures how long they are played. `StartMineGame`
 * loads the stored data, reports the start and runs `gameTimer`; `StartGameModel` ends the
 * previous mode, stores the new one in `AppSetting` and runs `modeTimer`. The timers call back
 * with seconds, which go out both as a counter and as a typed event. The framework's loop timers
 * offer a second way to the same mode report.
 */
using KVNSDK.NewReport.JsonProperties;

namespace KVNSDK;

// Starts of games and modes, and their play time, which is reported every 30 seconds and at every pause.
public sealed partial class ReportManager
{
    /// <summary>
    /// Null until the first game or mode starts. The game timer is replaced for each game, while
    /// the mode timer is created once and reused.
    /// </summary>
    Timer? gameTimer, modeTimer;

    public void StartMineGame()
    {
        // Has to come first, because `NewStartMineGame` reads and changes the global data.
        CashDataUtility.LoadCashData();
        OnEvenToOnlyOnce(ReportDefine.playpeople, GameName);
        if (isUseNewReport) NewStartMineGame();
        gameTimer = new(NewReportGamePlayTime);
        gameTimer.Start();
    }

    void NewStartMineGame()
    {
        var first = GetNewReportJsonData<start_first>(true);
        var start = GetNewReportJsonData<start>(true);
        var cash = CashDataUtility.SDKGlobalCashData;
        // Read before the next line overwrites it. If "A" was played before "B", the start of "B"
        // reports "A" and leaves "B" for the next start.
        start.game_name_last = cash.lastGameName;
        cash.lastGameName = GameName;
        // Added before counting, so the very first game reports a total of 1. Playing a known game
        // again leaves the total unchanged.
        if (!cash.GameIsplayed.Contains(GameName)) cash.GameIsplayed.Add(GameName);
        first.game_total = cash.GameIsplayed.Count;
        // Passed on at every start; the SDK is relied on to record only the first.
        OnNewEventOnlyOnce(first);
        OnNewEvent(start);
        CashDataUtility.SaveGlobalCashData();
    }

    void NewReportGamePlayTime(int times, int TotleTimes)
    {
        // Converts seconds to milliseconds: 30 becomes 30000. The typed event below keeps seconds.
        ReportGameTimes(ReportDefine.playtime, times * 1000, GameName);
        var gaming = GetNewReportJsonData<gaming>(true);
        gaming._duration = times;
        OnNewEvent(gaming);
    }

    public void StartGameModel(MineGameModel mineGameModel) => StartGameModel(mineGameModel.ToString());

    /// <summary>
    /// Starts a game mode for the analytics and ends the previous one. A game can also use names of its own, which count as
    /// <see cref="MineGameModel.Customize"/>.
    /// </summary>
    public void StartGameModel(string mineGameModel)
    {
        if (string.IsNullOrEmpty(mineGameModel))
        {
            CLog.Error("切换模式失败，模式名称为空字符串");
            return;
        }
        modeTimer ??= new(NewReportGameModelPlayTime);
        // The old mode is stopped while `ModeName` still holds its name, so whatever the timer
        // reports while stopping belongs to that mode.
        if (IsInMode)
        {
            CLog.ReportLog($"离开模式[{ModeName}]");
            modeTimer.Stop();
        }
        // `TryParse` also accepts numbers, even those that no member has, so `IsDefined` is needed
        // to send these to `Customize`. Names must match in case.
        if (Enum.TryParse(mineGameModel, out MineGameModel model) && Enum.IsDefined(model)) AppSetting.mineGameModel = model;
        else
        {
            AppSetting.mineGameModel = MineGameModel.Customize;
            CLog.ReportLog($"不属于正常模式：[{mineGameModel}]");
        }
        // Keeps the text as given, so a custom mode is reported under its own name and not as
        // "Customize". It must be set before the events below, which read `ModeName`.
        AppSetting.mineGameModelName = mineGameModel;

        OnEvenToOnlyOnce(ReportDefine.playpeopleGameModel + GameName, ModeName);
        Report(GetNewReportJsonData<mode_start>(true));
        if (AdsManager.Instance is { } ads) ads.GameName = $"{GameName},{ModeName}";
        CLog.ReportLog($"开始模式[{ModeName}]");
        // Starting the mode None ends the previous mode and still sends the events above, but no
        // time is measured for it.
        if (IsInMode) modeTimer.Start();
    }

    void NewReportGameModelPlayTime(int times, int TotleTimes)
    {
        var gaming = GetNewReportJsonData<mode_gaming>(true);
        gaming._duration = times;
        // Uses `Report` because that fills in the mode name where the record has one.
        Report(gaming);
        ReportGameTimes(ReportDefine.playtimeGameModel + GameName, times * 1000, ModeName);
    }

    /// <summary>Does nothing. Games call it with the play time that they measured, but this class measures it itself.</summary>
    public void ReportGamePlayTime(int times) { }

    /// <summary>Reports how many seconds the program took to start.</summary>
    [KnownOutside] public void ReportGameStartTimes()
    {
        // Fractions are cut off: 4.9 seconds count as 4, which gives the label "firstOpentimes_4"
        // on the first start.
        var seconds = (int)Clock.RealTime;
        var isFirst = GlobalData.IsFirstStart == 0;
        if (isUseOldReport) OnEvent("OpenTime", (isFirst ? ReportDefine.FirsStartGametimes : ReportDefine.StartGametimes) + seconds);
        if (!isFirst) return;
        // Set and saved even if counters are off, so a first start that went unreported isn't
        // reported as one later.
        GlobalData.IsFirstStart = 1;
        UserDataPrefs.OnSave();
    }

    // Framework timers for games that measure the time of modes and levels themselves.

    const int LoopSeconds = 30, NoTimer = -1;

    readonly Dictionary<string, int> dicGameModelLoopTimer = [];
    int levelLoopTimer = NoTimer;

    static TimeModule Timers => GameFrameEntry.GetModule<TimeModule>();

    [KnownOutside] public void AddGmaeModeTimer(string mineGameModel)
    {
        // A second timer is refused even for another mode, because two would report overlapping
        // play time. The old one has to be stopped first.
        if (dicGameModelLoopTimer.ContainsKey(mineGameModel)) CLog.Error($"已存在当前模式[{mineGameModel}]的计时器");
        else if (dicGameModelLoopTimer.Count > 0) CLog.Error("模式计时器必须唯一，请先停掉之前的模式计时器");
        else
            dicGameModelLoopTimer[mineGameModel] =
                Timers.AddLoopTimer(LoopSeconds, usesGamePause: true, ReportGameModelPlayTime, starts: true, usesTimeScale: false);
    }

    [KnownOutside] public void StopGameModeTimer(string mineGameModel)
    {
        // Does nothing for a mode without a timer.
        if (dicGameModelLoopTimer.Remove(mineGameModel, out var id)) Timers.RemoveLoopTimer(id, ReportGameModelPlayTime);
    }

    [KnownOutside] public void ReportGameModelPlayTime(int times)
    {
        Log.Info("Old---ReportGameModelPlayTime");
        // The loop timer supplies a single number, so it serves as both arguments; the method uses
        // only the first.
        NewReportGameModelPlayTime(times, times);
    }

    [KnownOutside] public int GetGameLevelTime() => Timers.GetLoopTimerValue(levelLoopTimer);
    [KnownOutside] public void PauseGameLoopTimer() => Timers.PauseLoopTimer(levelLoopTimer, _ => Timers.ResetLoopTimer(levelLoopTimer, false));
    [KnownOutside] public void PlayGameLoopTimer() => Timers.PlayLoopTimer(levelLoopTimer);

    [KnownOutside] public void StopGameLoopTimer(bool IsReportLastTimes)
    {
        // Without a level timer there is nothing to remove, so repeated calls do no harm.
        if (levelLoopTimer == NoTimer) return;
        Timers.RemoveLoopTimer(levelLoopTimer);
        levelLoopTimer = NoTimer;
    }

    void RemoveLoopTimers()
    {
        foreach (var id in dicGameModelLoopTimer.Values) Timers.RemoveLoopTimer(id);
        dicGameModelLoopTimer.Clear();
    }
}
