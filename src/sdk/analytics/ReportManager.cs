namespace KVNSDK;

/// <summary>
/// Sends analytics events to the native SDK, in two forms: counters (ID, label and number) and typed events (a record with named
/// parameters). Main thread only.
/// </summary>
public sealed partial class ReportManager : Component
{
    static ReportManager? instance;

    static ReportManager() => App.Exited += () => (instance, useReportType, mode_Level) = (null, UseReportType.ALL, null);

    /// <summary>The only instance, or null until the SDK is initialised.</summary>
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

    /// <summary>
    /// Subscribes to the messages of the running game. Called again for every game, because the end of the previous one may have
    /// removed all listeners.
    /// </summary>
    public void InitReportManager()
    {
        Listen(GlobalEventType.MineGameExitLogic, MineGameExitLogic);
        // Some games end without sending MineGameExitLogic.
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

    // Calls to the native SDK. These ignore useReportType.

    static readonly ReportAndroid android = new();

    static ISDK Sdk => KVNSDKManager.GetSdkInUse(android);

    public void OnEvent(string event_id, string label) => Sdk.OnEvent(event_id, label);
    public void OnEvent(string event_id, string label, int n) => Sdk.OnEvent(event_id, label, n);
    public void OnEventDuration(string event_id, int ms) => Sdk.OnEventDuration(event_id, ms);
    public void OnEventDuration(string event_id, string label, int ms) => Sdk.OnEventDuration(event_id, label, ms);
    public void OnEventOnlyOnce(string event_id, string label) => Sdk.OnEventOnlyOnce(event_id, label);
    public void OnEventOnlyOnce(string event_id, string label, int n) => Sdk.OnEventOnlyOnce(event_id, label, n);
    public void TrackVideoStatic(int type) => Sdk.TrackVideoStatic(type);
    [KnownOutside] public void OnEventHomeApp() => Sdk.OnEventHomeApp();
    [KnownOutside] public void OnNewEvent(string eventId) => Sdk.OnNewEvent(eventId);
    public void OnNewEvent(string eventId, string jsonProperties) => Sdk.OnNewEvent(eventId, jsonProperties);
    [KnownOutside] public void OnNewEventOnlyOnce(string eventId) => Sdk.OnNewEventOnlyOnce(eventId);
    public void OnNewEventOnlyOnce(string eventId, string jsonProperties) => Sdk.OnNewEventOnlyOnce(eventId, jsonProperties);
}
