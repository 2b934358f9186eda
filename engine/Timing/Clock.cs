namespace Engine;

/// <summary>
/// The only clock of the program. The loop moves it once a frame; without a window the frames alone
/// move it, the calendar included, so that a scripted game lives through hours in seconds.
/// </summary>
public static class Clock
{
    static DateTime calendarStart = DateTime.UtcNow;
    static double scaledTime, unscaledTime;

    /// <summary>Seconds of game time since the last frame; 0 while the game is paused or an <see cref="Intermission"/> is on.</summary>
    public static float Delta { get; private set; }
    public static float UnscaledDelta { get; private set; }
    /// <summary>Seconds of game time since the start.</summary>
    public static double Time => scaledTime;
    public static double UnscaledTime => unscaledTime;
    /// <summary>Seconds since the start that also pass inside a frame (in a real window).</summary>
    public static double RealTime => Source?.Invoke() ?? unscaledTime;
    public static long FrameCount { get; private set; }
    public static float TimeScale { get; set; } = 1;
    public static float FixedStep { get; set; } = 0.02f;

    public static DateTime UtcNow => calendarStart.AddSeconds(RealTime);
    public static DateTime Now => UtcNow.ToLocalTime();

    /// <summary>The machine's own seconds since the start; none when the frames are the clock.</summary>
    internal static Func<double>? Source { get; set; }

    /// <summary>Moves the calendar, for scripted games that need another day.</summary>
    public static void SetUtcNow(DateTime utc) => calendarStart = utc.AddSeconds(-RealTime);

    internal static void Reset(Func<double>? source = null)
    {
        Source = source;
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
