/*
 * Leaves the running phase in two ways: by conditions, checked on entry and at statistics changes,
 * or by an event that follows Data.state.
 */
namespace CommonGameModule.Activity;

/// <summary>Phase in which the activity is running.</summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivityLaunchState : ActivityStateBase
{
    public override void OnEnter(IFsm<ActivityBase> fsm)
    {
        base.OnEnter(fsm);
        // Set before the checks, since TryEnd can enter another phase at once, whose own value
        // must remain.
        Data.state = ActivityState.Launch;
        if (!TryEnd() && !TryClose()) ShowLaunchEntry();
    }

    protected override void AddConditionListeners()
    {
        AddStatisticsListener(Config.overType, () => TryEnd());
        AddStatisticsListener(Config.closeType, () => TryClose());
    }

    protected override void OnRefreshWidget(IFsm<ActivityBase> fsm, object? sender, object? userData) => ShowLaunchEntry();

    protected override void OnChangeState(IFsm<ActivityBase> fsm, object? sender, object? userData)
    {
        if (Data.state is not (ActivityState.Over or ActivityState.Close)) return;
        (Data.launchPop, Data.noticePop) = (true, true);
        // The flags are set first because the closed phase resets them if it stays closed.
        if (Data.state == ActivityState.Over) ChangeState<ActivityOverState>(fsm);
        else ChangeState<ActivityCloseState>(fsm);
    }
}
