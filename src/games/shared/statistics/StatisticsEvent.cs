namespace CommonGameModule;

/// <summary>IDs of the statistics that every game has. A game can add others with any ID.</summary>
public static class StatisticsEvent
{
    public const int
        None = 0,
        /// <summary>The current time in seconds. Its value comes from a clock, not from a counter.</summary>
        Date = 1,
        Chapter = 2,
        Lv = 3,
        AddUpLoginDays = 4,
        LaunchLoginDays = 5,
        AddUpOnlineTime = 6,
        AddUpRecharge = 7,
        AddUpADTimes = 8,
        AddUpInsertTimes = 9;
}
