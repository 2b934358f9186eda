using KVNSDK.NewReport.JsonProperties;

namespace KVNSDK;

/// <summary>
/// Follows one level from its start to its end: measures it, tells every half minute of play, and sends what a
/// game reports in an order that makes sense. What comes out of order is sent as a fault instead.
/// </summary>
[KnownOutside]
sealed class GameLevelReport
{
    readonly ReportManager manager;
    readonly Timer lvTimer;
    int lvId;

    public GameLevelReport(ReportManager manager)
    {
        this.manager = manager;
        lvTimer = new(ReportGameLvTimes);
    }

    /// <summary>The game has paused the level itself; what pauses the program doesn't touch it meanwhile.</summary>
    public bool DrivingPauseLv { get; set; }
    public LeveLReportState State { get; private set; }
    /// <summary>Seconds of play.</summary>
    public int Seconds => lvTimer.TotalTime;

    bool IsInPlay => State >= LeveLReportState.TempNone;

    public void Update()
    {
        if (State == LeveLReportState.LvRunning) lvTimer.Update();
    }

    public void Start(game_start record)
    {
        CLog.ReportLog("上报关卡开始");
        // The rest of the level before still belongs to that one.
        if (State == LeveLReportState.LvRunning) lvTimer.Pause();
        lvTimer.Start();
        DrivingPauseLv = false;
        State = LeveLReportState.LvRunning;
        lvId = record.mode_level ?? 0;
        record.mode_name = AppSetting.mineGameModelName;
        manager.OnNewEvent(record);
    }

    public void Progress(game_progress record) => SendRunning("上报关卡进度", record);
    public void Foul(game_foul record) => SendRunning("上报关卡Foul", record);
    public void Fail(game_fail record) => End("上报关卡失败", record, LeveLReportState.LvCanRevive);
    public void Complete(game_complete record) => End("上报关卡完成", record, LeveLReportState.LvNoStart);
    public void GameDraw(game_draw record) => End("上报关卡平局", record, LeveLReportState.LvNoStart);

    public void Revive(game_revive record)
    {
        CLog.ReportLog("上报关卡复活");
        if (State != LeveLReportState.LvCanRevive)
        {
            ReportError("上报不合规：复活必须在失败上报后面");
            return;
        }
        DrivingPauseLv = false;
        Run();
        Send(record);
    }

    /// <summary>A level may also be skipped without having been started.</summary>
    public void Skip(game_skip record)
    {
        if (State != LeveLReportState.LvRunning)
        {
            record._duration = 0;
            manager.OnNewEvent(record);
            return;
        }
        DrivingPauseLv = false;
        Halt(LeveLReportState.LvNoStart);
        Send(record);
    }

    public void Pause() => Pause(CreateLevelEvent<game_pause>());

    public void Pause(game_pause record)
    {
        if (!End("上报关卡暂停", record, LeveLReportState.LvPause)) DrivingPauseLv = false;
    }

    public void Continue() => Continue(CreateLevelEvent<game_continue>());

    public void Continue(game_continue record)
    {
        CLog.ReportLog("上报关卡继续");
        if (State is not (LeveLReportState.LvQuit or LeveLReportState.LvPause))
        {
            ReportError($"上报不合规：继续上报 状态不对[{State}]");
            return;
        }
        Run();
        Send(record);
    }

    /// <summary>The player leaves the level and may come back to it.</summary>
    public void Quit()
    {
        if (!IsInPlay) return;
        CLog.ReportLog("上报关卡离开");
        if (State == LeveLReportState.LvRunning) Pause();
        State = LeveLReportState.LvQuit;
    }

    /// <summary>The program pauses or goes on.</summary>
    public void GamePause(bool isPaused)
    {
        if (!IsInPlay) return;
        if (isPaused) Pause();
        else Continue();
    }

    public void GameFocus(bool isFocused)
    {
        if (!IsInPlay) return;
        if (isFocused) CLog.ReportLog("m_LvReportState=" + State);
        CLog.ReportLog(isFocused ? "上报关卡前台" : "上报关卡后台");
        if (isFocused) Send(CreateLevelEvent<game_foreground>());
        else Send(CreateLevelEvent<game_background>());
    }

    /// <summary>Holds the level without telling anybody.</summary>
    public void Draw()
    {
        if (CheckLvRunning()) Halt(LeveLReportState.LvPause);
    }

    public void PauseLv(bool isPaused)
    {
        if (isPaused) Halt(LeveLReportState.LvPause);
        else Run();
    }

    /// <summary>The game ends, and whatever level there was with it.</summary>
    public void Stop()
    {
        State = LeveLReportState.LvNoStart;
        lvTimer.Stop();
    }

    void Run()
    {
        State = LeveLReportState.LvRunning;
        lvTimer.Continue();
    }

    void Halt(LeveLReportState state)
    {
        State = state;
        lvTimer.Pause();
    }

    void SendRunning<T>(string log, T record) where T : class, ILevelEvent
    {
        CLog.ReportLog(log);
        if (CheckLvRunning()) Send(record);
    }

    bool End<T>(string log, T record, LeveLReportState state) where T : class, ILevelEvent
    {
        CLog.ReportLog(log);
        if (!CheckLvRunning()) return false;
        Halt(state);
        Send(record);
        return true;
    }

    void Send<T>(T record) where T : class, ILevelEvent
    {
        record.mode_name = AppSetting.mineGameModelName;
        record._duration = lvTimer.TotalTime;
        manager.OnNewEvent(record);
    }

    /// <summary>What the game last said in such an event is said again.</summary>
    T CreateLevelEvent<T>() where T : class, ILevelEvent, new()
    {
        var record = manager.GetNewReportJsonData<T>(ClearProperties: false);
        record.mode_level = lvId;
        return record;
    }

    void ReportGameLvTimes(int time, int total)
    {
        var record = CreateLevelEvent<level_gaming>();
        record.mode_name = AppSetting.mineGameModelName;
        record._duration = time;
        manager.OnNewEvent(record);
    }

    bool CheckLvRunning()
    {
        if (State == LeveLReportState.LvRunning) return true;
        ReportError("上报不合规：关卡未开始" + State);
        return false;
    }

    /// <summary>The events have no fault of their own for it; the text stands where others have a user.</summary>
    void ReportError(string message)
    {
        var record = manager.GetNewReportJsonData<login_nethttperror>(ClearProperties: true);
        record.login_uid = message;
        manager.NewReport_login_nethttperror(record);
    }
}
