namespace GameCollection;

/// <summary>
/// The time a game counts its offers and absences by, in milliseconds as <see cref="TimeHelper"/> has them: the
/// server's where it is known, else the device's. A game starts it when play begins; it stops by itself when
/// the game is left, and starts anew with the next.
/// </summary>
public sealed class ServerClock
{
    const int Second = 1000;

    long now;
    float rest;
    bool isRunning, isServers;

    /// <summary>Asks for the server's time every second, not only after a pause. Between two answers the time that really passed is counted.</summary>
    public bool AsksEverySecond { get; init; }

    public ServerClock() => App.Exited += () => isRunning = false;

    /// <summary>Moves by whole seconds. Right before the start too.</summary>
    public long Now => isRunning ? now : Read();
    public DateTime Date => TimeHelper.ToDateTime(Now);

    /// <summary>False when it runs already.</summary>
    public bool Start()
    {
        if (isRunning) return false;
        (isRunning, rest) = (true, 0);
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, Resume);
        MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, Stop);
        UpdateManager.AddHandle(Tick);
        Resume([false]);
        return true;
    }

    /// <summary>Another source knows better.</summary>
    public void Set(long milliseconds) => now = milliseconds;

    void Stop(object?[]? args)
    {
        isRunning = false;
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, Resume);
        MsgDispatcher.RemoveEventListener(GlobalEventType.ExitGame, Stop);
        UpdateManager.RemoveHandle(Tick);
    }

    void Resume(object?[]? args)
    {
        if (!args.TryReadOptional(out bool isPaused) || isPaused) return;
        now = Read();
        if (!isServers) Log.Warning("获取平台服务器时间超时");
    }

    void Tick()
    {
        rest += Clock.UnscaledDelta;
        if (rest <= 1) return;
        rest--;
        // The server's first answer may come late.
        now = AsksEverySecond || !isServers && ServerTime > 0 ? Read() : now + Second;
    }

    static long ServerTime => SDKToolManager.Instance?.GetServerTimeByServerTimeZone() ?? 0;

    long Read()
    {
        var time = ServerTime;
        isServers = time > 0;
        return isServers ? time : TimeHelper.ToTimestampLong(Clock.Now);
    }

    /// <summary>Whole seconds between two times, whichever came first.</summary>
    public static int SecondsBetween(long a, long b) => (int)Math.Min(Math.Abs(a - b) / Second, int.MaxValue);
    public static int SecondsBetween(DateTime a, DateTime b) => (int)Math.Min((a - b).Duration().TotalSeconds, int.MaxValue);
}
