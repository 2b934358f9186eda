using GameCollection;

namespace Proj_serka;

/// <summary>What this game calls now, in milliseconds of <see cref="TimeHelper"/>.</summary>
public static class ServerTimeModule
{
    static readonly ServerClock clock = new();

    /// <summary>Once a game; tells the framework the time.</summary>
    public static void InitTimeModule()
    {
        if (clock.Start()) MsgDispatcher.SendMessage(GameFramework.GlobalEventType.ReceiveServerTime, clock.Now);
    }

    public static long GetNowTimestamp() => clock.Now;
    [KnownOutside] public static DateTime GetNowDateTime() => clock.Date;
    /// <summary>Whole seconds between two moments, whichever is first.</summary>
    [KnownOutside] public static int GetTimeSecond(DateTime a, DateTime b) => ServerClock.SecondsBetween(a, b);
    public static int GetTimeSecond(long a, long b) => ServerClock.SecondsBetween(a, b);
}
