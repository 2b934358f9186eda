namespace Proj_rivo;

/// <summary>The time by which offers end: the server's if it is known, else the device's.</summary>
public static class ServerTimeModule
{
    public const string HmsTimeTemp = "{0:D2}:{1:D2}:{2:D2}";

    public static void InitTimeModule() { }
    /// <summary>Milliseconds of <see cref="TimeHelper.ToTimestampLong"/>.</summary>
    public static long GetNowTimestampLong() => TimeHelper.ToTimestampLong(DateTime.Now);
    public static int GetNowTimes() => (int)(GetNowTimestampLong() / 1000);
    public static DateTime GetNowDateTime() => DateTime.Now;
}

/// <summary>What the time service answers.</summary>
public sealed class ServerTimeData
{
    public long currentTime;
    public int code;
}
