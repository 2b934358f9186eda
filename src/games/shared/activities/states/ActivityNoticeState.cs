/*
 * Shows the announcement until a condition, checked on entry and at statistics changes, or an
 * event with a new Data.state moves the activity on.
 */
namespace CommonGameModule.Activity;

/// <summary>Phase in which the activity is announced but not running yet.</summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivityNoticeState : ActivityStateBase
{
    public override void OnEnter(IFsm<ActivityBase> fsm)
    {
        base.OnEnter(fsm);
        Data.state = ActivityState.Notice;
        // If launch and over are both due, launch wins here, and the launch phase then ends itself
        // on entry.
        if (!TryLaunch() && !TryEnd() && !TryClose()) ShowNoticeEntry();
    }

    protected override void AddConditionListeners()
    {
        AddStatisticsListener(Config.launchType, () => TryLaunch());
        AddStatisticsListener(Config.overType, () => TryEnd());
        AddStatisticsListener(Config.closeType, () => TryClose());
    }

    protected override void OnRefreshWidget(IFsm<ActivityBase> fsm, object? sender, object? userData) => ShowNoticeEntry();

    protected override void OnChangeState(IFsm<ActivityBase> fsm, object? sender, object? userData)
    {
        if (Data.state == ActivityState.Launch)
        {
            ChangeState<ActivityLaunchState>(fsm);
            // Entering the launch state may already have ended the activity.
            if (Data.state != ActivityState.Launch) return;
            // With launchPop false, ShowLaunchEntry queues the launch window even if the flag was
            // true on entry.
            Data.launchPop = false;
            ShowLaunchEntry();
        }
        else if (Data.state == ActivityState.Close)
        {
            // Must precede the change: a closed phase that stays closed clears it.
            Data.noticePop = true;
            ChangeState<ActivityCloseState>(fsm);
        }
    }
}
