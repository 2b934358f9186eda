namespace Engine;

/// <summary>
/// The clock of the whole game, updated once per frame. Without a window, only the frames advance it, including the calendar, so that a
/// scripted game can simulate hours within seconds.
/// </summary>
public static class Clock
{
    /// <summary>Returns the real seconds since the start. Null without a window.</summary>
    static Func<double>? realClock;
    static DateTime calendarStart = DateTime.UtcNow;
    static double scaledTime, unscaledTime;

    /// <summary>Seconds of game time since the last frame; 0 while the game is paused or an <see cref="Intermission"/> is on.</summary>
    public static float Delta { get; private set; }
    /// <summary>Seconds since the last frame, regardless of the time scale.</summary>
    public static float UnscaledDelta { get; private set; }
    /// <summary>Seconds of game time since the start.</summary>
    public static double Time => scaledTime;
    public static double UnscaledTime => unscaledTime;
    /// <summary>Real seconds since the start. With a window, the time also advances during a frame. Without one, only the frames advance it.</summary>
    public static double RealTime => realClock?.Invoke() ?? unscaledTime;
    public static long FrameCount { get; private set; }
    public static float TimeScale { get; set; } = 1;
    /// <summary>Seconds between two physics steps.</summary>
    public static float FixedStep { get; set; } = 0.02f;

    public static DateTime UtcNow => calendarStart.AddSeconds(RealTime);
    public static DateTime Now => UtcNow.ToLocalTime();

    /// <summary>Changes the game's date and time, for scripted games and after changes of the system clock.</summary>
    public static void SetUtcNow(DateTime utc) => calendarStart = utc.AddSeconds(-RealTime);

    internal static void Reset(Func<double>? newRealClock)
    {
        realClock = newRealClock;
        scaledTime = unscaledTime = 0;
        Delta = UnscaledDelta = 0;
        FrameCount = 0;
        TimeScale = 1;
        FixedStep = 0.02f;
        calendarStart = DateTime.UtcNow;
    }

    internal static void Advance(float seconds)
    {
        UnscaledDelta = seconds;
        Delta = Intermission.IsOn ? 0 : seconds * TimeScale;
        unscaledTime += seconds;
        scaledTime += Delta;
        FrameCount++;
    }
}
