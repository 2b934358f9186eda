namespace CommonGameModule.Activity;

public enum ActivityID { season = 101001, Box = 102003, GrandReward = 103001 }

/// <summary>Occasions on which the window of a running activity can open automatically.</summary>
public enum ActivityPopType { None, MainPanel, Settle }

/// <summary>
/// Table row of an activity. Four groups of conditions determine when it is announced, runs, is over and is closed. Each type in a group is the ID of a
/// statistic, and the parameter with the same index is the value that it must reach. Type 1 is a date such as "20250131180000". A group without types is always
/// met.
/// </summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivityConfig : BaseConfig
{
    public int id;
    /// <summary>Name of the activity, which its windows can show.</summary>
    public Lang activityName = new();
    /// <summary>If 1, the activity continues in its saved state. Otherwise it starts closed.</summary>
    public int open;
    /// <summary>ID of the area with the activity's buttons. The buttons in one area are sorted together.</summary>
    public int areaID;
    /// <summary>Sort order of the activity's buttons. The lowest value comes first.</summary>
    public int btnPriority;
    /// <summary>Priority of the activity's window among those that open automatically. The highest value comes first.</summary>
    public int popPriority;
    /// <summary>Setting for the activity's own windows. The activity module doesn't use it.</summary>
    public int noticeAutoPop;
    /// <summary>Occasion on which the activity's window opens automatically, an <see cref="ActivityPopType"/>.</summary>
    public int launchPopType;
    public int[] noticeType = [];
    public string[] noticeParams = [];
    /// <summary>Text that appears beside the buttons while the activity is announced.</summary>
    public Lang noticeDes = new();
    public int[] launchType = [];
    public string[] launchParams = [];
    public int[] overType = [];
    public string[] overParams = [];
    public int[] closeType = [];
    public string[] closeParams = [];

    public override object UniqueID => id;

    /// <summary>
    /// Contains no names, but makes the packer reject rows with an invalid condition: the packer reads this property, and the game would treat such a condition
    /// as met.
    /// </summary>
    [Names<ActivityConfig>] string Unreadable
    {
        get
        {
            ActivityConditions.ThrowIfParametersInvalid(noticeType, noticeParams);
            ActivityConditions.ThrowIfParametersInvalid(launchType, launchParams);
            ActivityConditions.ThrowIfParametersInvalid(overType, overParams);
            ActivityConditions.ThrowIfParametersInvalid(closeType, closeParams);
            return "";
        }
    }

    internal bool IsNoticeDue => ActivityConditions.CheckConditions(noticeType, noticeParams);
    internal bool IsLaunchDue => ActivityConditions.CheckConditions(launchType, launchParams);
    internal bool IsOverDue => ActivityConditions.CheckConditions(overType, overParams);
    internal bool IsCloseDue => ActivityConditions.CheckConditions(closeType, closeParams);
}
