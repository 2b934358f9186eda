namespace CommonGameModule.Activity;

public enum ActivityState { None, Close, Notice, Launch, Over }

/// <summary>Saved state of all activities. The names of the fields are part of the file format. Times are in whole seconds of the time module.</summary>
[KnownOutside("For games with timed activities.")]
public class ActivityData
{
    public int firstLoginDay;
    /// <summary>Time of the last save.</summary>
    public int offLineTime;
    public List<ActivityItemData> datas = [];
}

[KnownOutside("For games with timed activities.")]
public class ActivityItemData
{
    public int id;
    public ActivityState state = ActivityState.Close;
    /// <summary>Whether the window of the announcement, and that of the running activity, have already been shown.</summary>
    public bool noticePop, launchPop;
}

public static class ActivityConst
{
    internal const string FileName = "Activity.txt";
    public static string activityDataPath => GamePath.Instance.MineGameDataPath + FileName;
}
