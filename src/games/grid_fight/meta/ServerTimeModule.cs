using GameCollection;

namespace Proj_serka;

/// <summary>The current time for offline rewards and timestamps in this game, in milliseconds of <see cref="TimeHelper"/>.</summary>
public static class ServerTimeModule
{
    static readonly ServerClock clock = new();

    /// <summary>Starts the clock when play begins, and sends the current time to the framework.</summary>
    public static void InitTimeModule()
    {
        if (clock.Start()) MsgDispatcher.SendMessage(GameFramework.GlobalEventType.ReceiveServerTime, clock.Now);
    }

    public static long GetNowTimestamp() => clock.Now;
    [KnownOutside] public static DateTime GetNowDateTime() => clock.Date;
    /// <summary>Returns the number of whole seconds between two times, which can be passed in any order.</summary>
    [KnownOutside] public static int GetTimeSecond(DateTime a, DateTime b) => ServerClock.GetSecondsBetween(a, b);
    public static int GetTimeSecond(long a, long b) => ServerClock.GetSecondsBetween(a, b);
}
