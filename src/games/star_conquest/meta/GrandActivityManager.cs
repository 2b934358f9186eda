/*
 * Keeps the activity's state in memory only: the manager starts with a new GrandActivityData, and
 * its overrides for initialising, saving and releasing do nothing.
 */
namespace Proj_rivo;

/// <summary>The progress that would be saved for the reward box activity, which isn't running.</summary>
[KnownOutside]
public sealed class GrandActivityData
{
    public bool isActive, isOver;
    public long activityStartTime, activityEndTime;
    public int GrandLevel;
    public int nextRewardId = 1;
}

[KnownOutside("The reward box belongs to an activity that isn't running.")]
public sealed class GrandActivityManager : DataManagerBase
{
    public GrandActivityData ActivitySaveData = new();
    public DateTime startTime, endTime;

    /// <summary>
    /// Both flags read through to ActivitySaveData, so replacing that object changes them too.
    /// </summary>
    public bool isActive => ActivitySaveData.isActive;
    public bool isOver => ActivitySaveData.isOver;

    public override void OnInit() { }
    public override void OnSave() { }
    public override void OnRelease() { }
}
