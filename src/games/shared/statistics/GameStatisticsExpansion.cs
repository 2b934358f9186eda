namespace CommonGameModule;

/// <summary>Methods with which games read and change their statistics.</summary>
public static class GameStatisticsExpansion
{
    static readonly Dictionary<int, string> messageKeys = [];

    public static void AddEventCount(int key, int amount) => GameStatisticsControl.I.AddEventCount(key, amount);
    public static void SetEventCount(int key, int value) => GameStatisticsControl.I.SetEventCount(key, value);
    [KnownOutside] public static void ResetEventCount(int key) => GameStatisticsControl.I.ResetEventCount(key);
    public static int EventCount(int key) => GameStatisticsControl.I.GetEventCount(key);

    /// <summary>Returns the current value of a statistic from its registered function. Returns 0 and logs a warning if it has none.</summary>
    public static int GameValue(int key, params object?[] args) => GameStatisticsControl.I.GameValue(key, args);
    public static void RegisteredValueFunc(int key, Func<object?[], int> value) => GameStatisticsControl.I.RegisteredValueFunc(key, value);

    /// <summary>Returns the name of the message that is sent when the statistic changes.</summary>
    public static string MessageKey(int key)
    {
        if (!messageKeys.TryGetValue(key, out var name)) messageKeys.Add(key, name = "statisticsEvent" + key);
        return name;
    }
}

/// <summary>Functions that a game can register as the source of a statistic.</summary>
[KnownOutside("For games whose activities count what they alone know.")]
public static class GameEventValueExpansion
{
    public static int GetDate(object?[] args) => GameFrameEntry.GetModule<TimeModule>().GetNowTimeInt();
    public static int GetWatchADNumber(object?[] args) => GameStatisticsExpansion.EventCount(StatisticsEvent.AddUpADTimes);
}
