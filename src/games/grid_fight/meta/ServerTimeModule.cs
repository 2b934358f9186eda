namespace Proj_serka;

/// <summary>What this game calls now: milliseconds of <see cref="TimeHelper"/>, 0 before play has begun.</summary>
public static class ServerTimeModule
{
    public static void InitTimeModule() { }
    public static long GetNowTimestamp() => default;
    public static DateTime GetNowDateTime() => default;
    /// <summary>Whole seconds between two moments, whichever is first.</summary>
    public static int GetTimeSecond(DateTime a, DateTime b) => default;
    public static int GetTimeSecond(long a, long b) => default;
}
