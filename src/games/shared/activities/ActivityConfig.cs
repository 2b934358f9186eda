namespace CommonGameModule.Activity;

public enum ActivityID { season = 101001, Box = 102003, GrandReward = 103001 }

/// <summary>When the window of a running activity may come by itself.</summary>
public enum ActivityPopType { None, MainPanel, Settle }

/// <summary>
/// An activity with its four groups of conditions, which say when it is announced, runs, is over and is closed.
/// Each type of a group is a statistic with the least count in the parameter of the same place; 1 is a date, "20250131180000".
/// A group without types always holds.
/// </summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivityConfig : BaseConfig
{
    public int id;
    /// <summary>For the activity's windows.</summary>
    public Lang activityName = new();
    /// <summary>1: goes on in the state that was saved. Otherwise it begins closed.</summary>
    public int open;
    /// <summary>The buttons of one area are put in order together.</summary>
    public int areaID;
    /// <summary>The smallest first.</summary>
    public int btnPriority;
    /// <summary>The highest first.</summary>
    public int popPriority;
    /// <summary>For the activity's windows.</summary>
    public int noticeAutoPop;
    /// <summary>An <see cref="ActivityPopType"/>.</summary>
    public int launchPopType;
    public int[] noticeType = [];
    public string[] noticeParams = [];
    /// <summary>Stands beside the buttons of an announced activity.</summary>
    public Lang noticeDes = new();
    public int[] launchType = [];
    public string[] launchParams = [];
    public int[] overType = [];
    public string[] overParams = [];
    public int[] closeType = [];
    public string[] closeParams = [];

    public override object UniqueID => id;

    /// <summary>A parameter that nobody can read would ask for nothing: the packer refuses the row.</summary>
    [Names<ActivityConfig>] string? Unreadable =>
        ActivityConditions.FindUnreadable(noticeType, noticeParams) ?? ActivityConditions.FindUnreadable(launchType, launchParams)
        ?? ActivityConditions.FindUnreadable(overType, overParams) ?? ActivityConditions.FindUnreadable(closeType, closeParams);

    internal bool IsNoticeDue => ActivityConditions.CheckConditions(noticeType, noticeParams);
    internal bool IsLaunchDue => ActivityConditions.CheckConditions(launchType, launchParams);
    internal bool IsOverDue => ActivityConditions.CheckConditions(overType, overParams);
    internal bool IsCloseDue => ActivityConditions.CheckConditions(closeType, closeParams);
}
