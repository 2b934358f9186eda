namespace KVNSDK;

/// <summary>
/// Tells the native SDK's analytics what happens, in two ways side by side: counters, which are an id with a
/// label and a number, and typed events with a record each. Never fails towards its callers. Main thread only.
/// </summary>
[KnownOutside]
public sealed partial class ReportManager : Component
{
    static ReportManager? instance;

    static ReportManager() => App.Exited += () => (instance, useReportType, mode_Level) = (null, UseReportType.ALL, null);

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
        // Small games end without a word of their own.
        Listen(GlobalEventType.ExitGame, MineGameExitLogic);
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
        if (!args.TryRead(out bool isPaused)) return;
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

    void GameFocus(object?[]? args)
    {
        if (args.TryRead(out bool hasFocus)) m_levelReport.GameFocus(hasFocus);
    }

    void MineGameExitLogic(object?[]? args)
    {
        gameTimer?.Stop();
        modeTimer?.Stop();
        m_levelReport.Stop();
        mode_Level = null;
        RemoveLoopTimers();
    }

    // The calls of the native SDK. They go out whichever events are wanted.

    static readonly ReportAndroid android = new();

    static ISDK Sdk => KVNSDKManager.Route(android);

    public void OnEvent(string event_id, string label) => Sdk.OnEvent(event_id, label);
    public void OnEvent(string event_id, string label, int n) => Sdk.OnEvent(event_id, label, n);
    public void OnEventDuration(string event_id, int ms) => Sdk.OnEventDuration(event_id, ms);
    public void OnEventDuration(string event_id, string label, int ms) => Sdk.OnEventDuration(event_id, label, ms);
    public void OnEventOnlyOnce(string event_id, string label) => Sdk.OnEventOnlyOnce(event_id, label);
    public void OnEventOnlyOnce(string event_id, string label, int n) => Sdk.OnEventOnlyOnce(event_id, label, n);
    public void TrackVideoStatic(int type) => Sdk.TrackVideoStatic(type);
    public void OnEventHomeApp() => Sdk.OnEventHomeApp();
    public void OnNewEvent(string eventId) => Sdk.OnNewEvent(eventId);
    public void OnNewEvent(string eventId, string jsonProperties) => Sdk.OnNewEvent(eventId, jsonProperties);
    public void OnNewEventOnlyOnce(string eventId) => Sdk.OnNewEventOnlyOnce(eventId);
    public void OnNewEventOnlyOnce(string eventId, string jsonProperties) => Sdk.OnNewEventOnlyOnce(eventId, jsonProperties);
}
