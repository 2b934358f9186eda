namespace CommonGameModule;

/// <summary>The games' way to the statistics.</summary>
public static class GameStatisticsExpansion
{
    static readonly Dictionary<int, string> messageKeys = [];

    public static void AddEventCount(int key, int amount) => GameStatisticsControl.I.AddEventCount(key, amount);
    public static void SetEventCount(int key, int value) => GameStatisticsControl.I.SetEventCount(key, value);
    [KnownOutside] public static void ResetEventCount(int key) => GameStatisticsControl.I.ResetEventCount(key);
    public static int EventCount(int key) => GameStatisticsControl.I.GetEventCount(key);

    /// <summary>What the key's function answers; 0 and a warning when there is none.</summary>
    public static int GameValue(int key, params object?[] args) => GameStatisticsControl.I.GameValue(key, args);
    public static void RegisteredValueFunc(int key, Func<object?[], int> value) => GameStatisticsControl.I.RegisteredValueFunc(key, value);

    /// <summary>The message that tells of a change.</summary>
    public static string MessageKey(int key)
    {
        if (!messageKeys.TryGetValue(key, out var name)) messageKeys.Add(key, name = "statisticsEvent" + key);
        return name;
    }
}

/// <summary>Functions that a game may register.</summary>
[KnownOutside("For games whose activities count what they alone know.")]
public static class GameEventValueExpansion
{
    public static int GetDate(object?[] args) => GameFrameEntry.GetModule<TimeModule>().GetNowTimeInt();
    public static int GetWatchADNumber(object?[] args) => GameStatisticsExpansion.EventCount(StatisticsEvent.AddUpADTimes);
}
