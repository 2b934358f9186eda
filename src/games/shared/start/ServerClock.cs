namespace GameCollection;

/// <summary>
/// Clock for a game's offers and for the player's absences, in milliseconds of <see cref="TimeHelper"/>. Uses the server's time if it is available, otherwise
/// the device's. A game starts the clock when play begins. The clock stops when the player leaves the game.
/// </summary>
public sealed class ServerClock
{
    const int Second = 1000;

    long now;
    /// <summary>Seconds since the time has last advanced.</summary>
    float sinceStep;
    bool isRunning, isServerTime;

    /// <summary>
    /// Whether to request the server's time every second, not only after a pause. Otherwise the clock counts the seconds itself between two requests.
    /// </summary>
    public bool RequestsEverySecond { get; init; }

    public ServerClock() => App.Exited += () => isRunning = false;

    /// <summary>Current time. It advances in steps of one second, and is also available before the clock has started.</summary>
    public long Now => isRunning ? now : ReadServerOrDeviceTime();
    public DateTime Date => TimeHelper.ToDateTime(Now);

    /// <summary>Starts the clock. Returns false if it is already running.</summary>
    public bool Start()
    {
        if (isRunning) return false;
        (isRunning, sinceStep) = (true, 0);
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, OnGamePause);
        MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, OnExitGame);
        UpdateManager.AddHandle(AdvanceTime);
        OnGamePause([false]);
        return true;
    }

    /// <summary>Sets the time from another source, such as a reply of the game servers.</summary>
    public void SetTime(long milliseconds) => now = milliseconds;

    void OnExitGame(object?[]? args)
    {
        isRunning = false;
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
        MsgDispatcher.RemoveEventListener(GlobalEventType.ExitGame, OnExitGame);
        UpdateManager.RemoveHandle(AdvanceTime);
    }

    void OnGamePause(object?[]? args)
    {
        if (!args.TryReadIfPresent(out bool isPaused) || isPaused) return;
        now = ReadServerOrDeviceTime();
        if (!isServerTime) Log.Warning("获取平台服务器时间超时");
    }

    void AdvanceTime()
    {
        sinceStep += Clock.UnscaledDelta;
        if (sinceStep <= 1) return;
        sinceStep--;
        // The server's time may only become available after the clock has started.
        now = RequestsEverySecond || !isServerTime && ServerTime > 0 ? ReadServerOrDeviceTime() : now + Second;
    }

    static long ServerTime => SDKToolManager.Instance?.GetServerTimeByServerTimeZone() ?? 0;

    long ReadServerOrDeviceTime()
    {
        var time = ServerTime;
        isServerTime = time > 0;
        return isServerTime ? time : TimeHelper.ToTimestampLong(Clock.Now);
    }

    /// <summary>Returns the number of whole seconds between two times, which can be passed in any order.</summary>
    public static int GetSecondsBetween(long a, long b) => (int)Math.Min(Math.Abs(a - b) / Second, int.MaxValue);
    public static int GetSecondsBetween(DateTime a, DateTime b) => (int)Math.Min((a - b).Duration().TotalSeconds, int.MaxValue);
}
