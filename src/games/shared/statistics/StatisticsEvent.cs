namespace CommonGameModule;

/// <summary>What every game counts. Any other number counts as well.</summary>
public static class StatisticsEvent
{
    public const int
        None = 0,
        /// <summary>Not counted: the time in seconds.</summary>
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
