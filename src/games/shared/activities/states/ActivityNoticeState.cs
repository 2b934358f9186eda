namespace CommonGameModule.Activity;

/// <summary>The activity is announced.</summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivityNoticeState : ActivityStateBase
{
    public override void OnEnter(IFsm<ActivityBase> fsm)
    {
        base.OnEnter(fsm);
        Data.state = ActivityState.Notice;
        if (!TryLaunch() && !TryEnd() && !TryClose()) ShowNoticeEntry();
    }

    protected override void AddConditionListeners()
    {
        Watch(Config.launchType, () => TryLaunch());
        Watch(Config.overType, () => TryEnd());
        Watch(Config.closeType, () => TryClose());
    }

    protected override void OnRefreshWidget(IFsm<ActivityBase> fsm, object? sender, object? userData) => ShowNoticeEntry();

    protected override void OnChangeState(IFsm<ActivityBase> fsm, object? sender, object? userData)
    {
        if (Data.state == ActivityState.Launch)
        {
            ChangeState<ActivityLaunchState>(fsm);
            // It may be over by now.
            if (Data.state != ActivityState.Launch) return;
            Data.launchPop = false;
            ShowLaunchEntry();
        }
        else if (Data.state == ActivityState.Close)
        {
            Data.noticePop = true;
            ChangeState<ActivityCloseState>(fsm);
        }
    }
}
