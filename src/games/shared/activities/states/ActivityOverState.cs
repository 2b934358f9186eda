namespace CommonGameModule.Activity;

/// <summary>Phase after the end of the activity. Its buttons still open its window, but the window no longer opens automatically.</summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivityOverState : ActivityStateBase
{
    public override void OnEnter(IFsm<ActivityBase> fsm)
    {
        base.OnEnter(fsm);
        Data.state = ActivityState.Over;
        Data.launchPop = true;
        if (!TryClose()) ShowLaunchEntry();
    }

    protected override void AddConditionListeners() => AddStatisticsListener(Config.closeType, () => TryClose());

    protected override void OnRefreshWidget(IFsm<ActivityBase> fsm, object? sender, object? userData) => ShowLaunchEntry();

    protected override void OnChangeState(IFsm<ActivityBase> fsm, object? sender, object? userData)
    {
        if (Data.state == ActivityState.Close) ChangeState<ActivityCloseState>(fsm);
    }
}
