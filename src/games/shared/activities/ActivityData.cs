namespace CommonGameModule.Activity;

public enum ActivityState { None, Close, Notice, Launch, Over }

/// <summary>Saved as it stands. Times are whole seconds of the time module.</summary>
[KnownOutside("For games with timed activities.")]
public class ActivityData
{
    public int firstLoginDay;
    /// <summary>When it was saved last.</summary>
    public int offLineTime;
    public List<ActivityItemData> datas = [];
}

[KnownOutside("For games with timed activities.")]
public class ActivityItemData
{
    public int id;
    public ActivityState state = ActivityState.Close;
    /// <summary>The window of the announcement has come already; then that of the running activity.</summary>
    public bool noticePop, launchPop;
}

public static class ActivityConst
{
    internal const string FileName = "Activity.txt";
    public static string activityDataPath => GamePath.Instance.MineGameDataPath + FileName;
}
