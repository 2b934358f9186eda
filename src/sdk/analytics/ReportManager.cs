namespace KVNSDK;

/// <summary>
/// Tells the native SDK's analytics what happens, in two ways side by side: counters, which are an id with a
/// label and a number, and typed events with a record each. Never fails towards its callers. Main thread only.
/// </summary>
public sealed partial class ReportManager : Component
{
    static ReportManager? instance;

    static ReportManager() => App.Ended += () => (instance, useReportType, mode_Level) = (null, UseReportType.ALL, 0);

    /// <summary>None until the SDK is up.</summary>
    public static ReportManager? Instance => instance is { IsAlive: true } ? instance : null;

    public static UseReportType useReportType = UseReportType.ALL;
    public static bool isUseOldReport => useReportType is UseReportType.OldReport or UseReportType.ALL;
    public static bool isUseNewReport => useReportType is UseReportType.NewReport or UseReportType.ALL;

    readonly GameLevelReport m_levelReport;

    public ReportManager() => m_levelReport = new(this);

    protected override void OnCreated()
    {
        instance = this;
        InitReportManager();
    }

    /// <summary>For every game again: the end of the one before may have emptied the bus, or left it as it was.</summary>
    public void InitReportManager()
    {
        Listen(GlobalEventType.MineGameExitLogic, MineGameExitLogic);
        Listen(GlobalEventType.GameFocus, GameFocus);
        Listen(GlobalEventType.NewGamePause, GamePause);

        static void Listen(string message, MsgDispatcher.EventHandler handler)
        {
            MsgDispatcher.RemoveEventListener(message, handler);
            MsgDispatcher.AddEventListener(message, handler);
        }
    }

    protected override void OnFrame()
    {
        gameTimer?.Update();
        modeTimer?.Update();
        m_levelReport.Update();
    }

    void GamePause(object?[]? args)
    {
        var isPaused = args is [true, ..];
        if (isPaused)
        {
            gameTimer?.Pause();
            modeTimer?.Pause();
        }
        else
        {
            gameTimer?.Continue();
            modeTimer?.Continue();
        }
        if (m_levelReport.DrivingPauseLv) CLog.ReportLog("游戏主动暂停了关卡，暂时屏蔽通用暂停功能");
        else m_levelReport.GamePause(isPaused);
    }

    void GameFocus(object?[]? args) => m_levelReport.GameFocus(args is [true, ..]);

    void MineGameExitLogic(object?[]? args)
    {
        gameTimer?.Stop();
        modeTimer?.Stop();
        m_levelReport.Stop();
        RemoveLoopTimers();
    }
}
