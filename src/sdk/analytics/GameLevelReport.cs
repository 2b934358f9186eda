using KVNSDK.NewReport.JsonProperties;

namespace KVNSDK;

/// <summary>
/// Tracks one level from its start to its end: measures the play time, reports it every 30 seconds, and sends the level events
/// that the game reports. An event that doesn't fit the level's state is sent as an error event instead.
/// </summary>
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

    /// <summary>Whether the game itself has paused the level. Until it continues, pausing and resuming the program don't affect the level.</summary>
    public bool DrivingPauseLv { get; set; }
    public LeveLReportState State { get; private set; }
    /// <summary>Play time of the level in whole seconds, without pauses.</summary>
    public int Seconds => lvTimer.TotalTime;

    bool IsInPlay => State >= LeveLReportState.TempNone;

    public void Update()
    {
        if (State == LeveLReportState.LvRunning) lvTimer.Update();
    }

    public void Start(game_start record)
    {
        CLog.ReportLog("上报关卡开始");
        // Pausing reports the time since the last step, which still belongs to the previous level.
        if (State == LeveLReportState.LvRunning) lvTimer.Pause();
        lvTimer.Start();
        DrivingPauseLv = false;
        State = LeveLReportState.LvRunning;
        lvId = record.mode_level ?? 0;
        record.mode_name = AppSetting.mineGameModelName;
        manager.OnNewEvent(record);
    }

    public void Progress(game_progress record) => SendIfRunning("上报关卡进度", record);
    public void Foul(game_foul record) => SendIfRunning("上报关卡Foul", record);
    public void Fail(game_fail record) => TryPauseAndSend("上报关卡失败", record, LeveLReportState.LvCanRevive);
    public void Complete(game_complete record) => TryPauseAndSend("上报关卡完成", record, LeveLReportState.LvNoStart);
    public void GameDraw(game_draw record) => TryPauseAndSend("上报关卡平局", record, LeveLReportState.LvNoStart);

    public void Revive(game_revive record)
    {
        CLog.ReportLog("上报关卡复活");
        if (State != LeveLReportState.LvCanRevive)
        {
            ReportError("上报不合规：复活必须在失败上报后面");
            return;
        }
        DrivingPauseLv = false;
        ResumeTimer();
        SendEvent(record);
    }

    /// <summary>Reports that the player skipped a level. A level that wasn't started counts with a duration of 0.</summary>
    public void Skip(game_skip record)
    {
        if (State != LeveLReportState.LvRunning)
        {
            record._duration = 0;
            manager.OnNewEvent(record);
            return;
        }
        DrivingPauseLv = false;
        PauseTimer(LeveLReportState.LvNoStart);
        SendEvent(record);
    }

    public void Pause() => Pause(CreateLevelEvent<game_pause>());

    public void Pause(game_pause record)
    {
        if (!TryPauseAndSend("上报关卡暂停", record, LeveLReportState.LvPause)) DrivingPauseLv = false;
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
        ResumeTimer();
        SendEvent(record);
    }

    /// <summary>Pauses the level because the player leaves it. <see cref="Continue()"/> resumes it if the player returns.</summary>
    public void Quit()
    {
        if (!IsInPlay) return;
        CLog.ReportLog("上报关卡离开");
        if (State == LeveLReportState.LvRunning) Pause();
        State = LeveLReportState.LvQuit;
    }

    /// <summary>Pauses or continues the level together with the program.</summary>
    public void GamePause(bool isPaused)
    {
        if (!IsInPlay) return;
        if (isPaused) Pause();
        else Continue();
    }

    public void GameFocus(bool isFocused)
    {
        if (!IsInPlay) return;
        if (isFocused)
        {
            CLog.ReportLog("m_LvReportState=" + State);
            CLog.ReportLog("上报关卡前台");
            SendEvent(CreateLevelEvent<game_foreground>());
        }
        else
        {
            CLog.ReportLog("上报关卡后台");
            SendEvent(CreateLevelEvent<game_background>());
        }
    }

    /// <summary>Pauses the level's timer without sending a pause event.</summary>
    [KnownOutside] public void Draw()
    {
        if (CheckLvRunning()) PauseTimer(LeveLReportState.LvPause);
    }

    [KnownOutside] public void PauseLv(bool isPaused)
    {
        if (isPaused) PauseTimer(LeveLReportState.LvPause);
        else ResumeTimer();
    }

    /// <summary>Ends the current level, if there is one, because the game ends.</summary>
    public void Stop()
    {
        State = LeveLReportState.LvNoStart;
        lvTimer.Stop();
    }

    void ResumeTimer()
    {
        State = LeveLReportState.LvRunning;
        lvTimer.Continue();
    }

    void PauseTimer(LeveLReportState state)
    {
        State = state;
        lvTimer.Pause();
    }

    void SendIfRunning<T>(string log, T record) where T : class, ILevelEvent
    {
        CLog.ReportLog(log);
        if (CheckLvRunning()) SendEvent(record);
    }

    bool TryPauseAndSend<T>(string log, T record, LeveLReportState state) where T : class, ILevelEvent
    {
        CLog.ReportLog(log);
        if (!CheckLvRunning()) return false;
        PauseTimer(state);
        SendEvent(record);
        return true;
    }

    void SendEvent<T>(T record) where T : class, ILevelEvent
    {
        record.mode_name = AppSetting.mineGameModelName;
        record._duration = lvTimer.TotalTime;
        manager.OnNewEvent(record);
    }

    /// <summary>Creates an event for the current level. Its other parameters keep the values of the game's last event of this type.</summary>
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

    /// <summary>Sends the message in the user field of a network error event, because there is no event for reports in the wrong order.</summary>
    static void ReportError(string message) => ReportManager.Send<login_nethttperror>(record => record.login_uid = message);
}
