namespace GameFramework;

/// <summary>
/// The clock of the framework and its timers. Module time is milliseconds of local wall-clock time since
/// <see cref="startTime"/>, moved by what a game server told. An id names one timer of any kind.
/// </summary>
[KnownOutside]
public sealed partial class TimeModule : GameFrameModule
{
    internal static readonly DateTime defaultStartTime = new(1970, 1, 1, 8, 0, 0);

    static DateTime startTime = defaultStartTime;
    static bool serverTimeSet;
    static double serverTimeOffset;
    static bool hasFocus = true;

    double realtimeAtUpdate;
    int lastTimerId;

    static TimeModule() => App.Exited += () => (startTime, serverTimeSet, serverTimeOffset, hasFocus) = (defaultStartTime, false, 0, true);

    public override int Priority => ModulePriority.TimeModule;

    public override void Init(object?[] args)
    {
        startTime = defaultStartTime;
        Clear();
        FinishInit();
    }

    public override void Start()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.NewGamePause, OnGamePause);
        MsgDispatcher.AddEventListener(GlobalEventType.GameFocus, OnGameFocus);
        // Between two games nobody listened.
        hasFocus = GameFrameWorkMono.GetInstance().IsFocused;
    }

    public override void Update(float elapse, float realElapse)
    {
        realtimeAtUpdate = Clock.RealTime;
        var now = GetNowTime();
        RunDeadlines(now);
        RunPeriodicTimers(now);
        RunLoopTimers(elapse, realElapse);
        RunEngineTimers();
    }

    public override void Shutdown()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.NewGamePause, OnGamePause);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GameFocus, OnGameFocus);
        Clear();
        IsInitialized = false;
    }

    void Clear()
    {
        completeHandlers.Clear();
        deadlines.Clear();
        everySecondTimers.Clear();
        everyMillisecondTimers.Clear();
        everyMinuteTimers.Clear();
        loopTimers.Clear();
        loopTimerRemovals.Clear();
        engineTimers.Clear();
        engineSecondTimers.Clear();
        engineMinuteTimers.Clear();
        lastTimerId = 0;
        lastSecondTick = lastMinuteTick = 0;
    }

    /// <summary>Module time with what the server told.</summary>
    public double GetNowTime() => SinceStart.TotalMilliseconds + serverTimeOffset;

    /// <summary>Whole seconds by the machine's own clock.</summary>
    public int GetNowTimeInt() => (int)GetNowTimeLong();
    public long GetNowTimeLong() => (long)SinceStart.TotalSeconds;

    /// <summary>Milliseconds the program had run at the last update.</summary>
    public double RealtimeSinceStartup() => realtimeAtUpdate * 1000;

    /// <summary>The coming midnight.</summary>
    public static int GetToDayZeroTime() => (int)(Clock.Now.Date.AddDays(1) - startTime).TotalSeconds;
    /// <summary>The midnight after the coming one.</summary>
    public static int GetNextDayTwoTime() => (int)(Clock.Now.Date.AddDays(2) - startTime).TotalSeconds;

    public static void SetStartTime(int year, int month, int day) => startTime = new(year, month, day);

    /// <summary>Seconds of the server's clock; module time follows it from now on.</summary>
    public void SetServerTime(double seconds)
    {
        if (!serverTimeSet) lastSecondTick = 0;
        serverTimeSet = true;
        serverTimeOffset = seconds * 1000 - SinceStart.TotalMilliseconds;
    }

    static TimeSpan SinceStart => Clock.Now - startTime;
}
