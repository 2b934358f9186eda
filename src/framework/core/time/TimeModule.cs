namespace GameFramework;

/// <summary>
/// The framework's clock and timers. Module time is the number of milliseconds since <see cref="startTime"/> by the device's
/// clock, corrected by the game servers' time once it is known. Timer IDs are unique among all kinds of timers.
/// </summary>
public sealed partial class TimeModule : GameFrameModule
{
    /// <summary>The Unix epoch in Chinese time. Module time counts from this date and hour of the local time in all countries.</summary>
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
        // The focus may have changed between two games, when this module wasn't listening.
        hasFocus = GameFrameWorkMono.GetInstance().IsFocused;
    }

    public override void Update(float elapse, float realElapse)
    {
        realtimeAtUpdate = Clock.RealTime;
        CompleteDueDeadlines();
        var now = GetNowTime();
        everySecondTimers.Tick(now);
        everyMillisecondTimers.Tick(now);
        everyMinuteTimers.Tick(now);
        loopTimers.Update(elapse, realElapse, isPaused: !hasFocus);
        engineTimers.Update(Clock.Delta, Clock.UnscaledDelta, isPaused: !hasFocus);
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
        deadlines.Clear();
        everySecondTimers.Clear();
        everyMillisecondTimers.Clear();
        everyMinuteTimers.Clear();
        loopTimers.Clear();
        engineTimers.Clear();
        lastTimerId = 0;
    }

    /// <summary>Returns the module time in milliseconds, corrected by the servers' time.</summary>
    public double GetNowTime() => SinceStart.TotalMilliseconds + serverTimeOffset;

    /// <summary>Returns the whole seconds since <see cref="startTime"/> by the device's clock, without the servers' correction.</summary>
    public int GetNowTimeInt() => (int)GetNowTimeLong();
    public long GetNowTimeLong() => (long)SinceStart.TotalSeconds;

    /// <summary>Returns the milliseconds from the program's start to the module's last update.</summary>
    [KnownOutside] public double RealtimeSinceStartup() => realtimeAtUpdate * 1000;

    /// <summary>Returns the next midnight in seconds since <see cref="startTime"/>.</summary>
    [KnownOutside] public static int GetToDayZeroTime() => (int)(Clock.Now.Date.AddDays(1) - startTime).TotalSeconds;
    /// <summary>Returns the midnight after the next one in seconds since <see cref="startTime"/>.</summary>
    [KnownOutside] public static int GetNextDayTwoTime() => (int)(Clock.Now.Date.AddDays(2) - startTime).TotalSeconds;

    [KnownOutside] public static void SetStartTime(int year, int month, int day) => startTime = new(year, month, day);

    /// <summary>Corrects the module time by the servers' time, in seconds since <see cref="startTime"/>.</summary>
    [KnownOutside] public void SetServerTime(double seconds)
    {
        // The first correction makes all timers that count seconds call their handlers in the next update.
        if (!serverTimeSet) everySecondTimers.LastTick = 0;
        serverTimeSet = true;
        serverTimeOffset = seconds * 1000 - SinceStart.TotalMilliseconds;
    }

    static TimeSpan SinceStart => Clock.Now - startTime;
}
