namespace CommonGameModule.Activity;

/// <summary>Phase in which the activity is invisible. It lasts until the activity is announced, runs or is over.</summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivityCloseState : ActivityStateBase
{
    public override void OnEnter(IFsm<ActivityBase> fsm)
    {
        base.OnEnter(fsm);
        Data.state = ActivityState.Close;
        HideEntry();
        if (!CheckTransition()) (Data.launchPop, Data.noticePop) = (false, false);
    }

    /// <summary>
    /// Changes to another phase if one is due, and returns whether it did. Each change is reported after it is complete. So if the new phase changes again at
    /// once, that later change is reported first.
    /// </summary>
    bool CheckTransition()
    {
        if (Config.IsCloseDue) return false;
        if (Config.IsNoticeDue)
        {
            ChangeState<ActivityNoticeState>(m_fsm);
            ActivityControl.ReportWarmup(Config.id);
        }
        else if (Config.IsLaunchDue)
        {
            ChangeState<ActivityLaunchState>(m_fsm);
            ActivityControl.ReportUnlock(Config.id);
        }
        else if (Config.IsOverDue)
        {
            ChangeState<ActivityOverState>(m_fsm);
            ActivityControl.ReportComplete(Config.id);
        }
        else return false;
        return true;
    }

    protected override void AddConditionListeners()
    {
        AddStatisticsListener(Config.noticeType, () =>
        {
            if (Config.IsCloseDue || !Config.IsNoticeDue) return;
            ActivityControl.ReportWarmup(Config.id);
            ChangeState<ActivityNoticeState>(m_fsm);
        });
        AddStatisticsListener(Config.launchType, () => { if (!Config.IsCloseDue) TryLaunch(); });
        AddStatisticsListener(Config.overType, () => { if (!Config.IsCloseDue) TryEnd(); });
    }

    protected override void OnRefreshWidget(IFsm<ActivityBase> fsm, object? sender, object? userData) => HideEntry();

    protected override void OnChangeState(IFsm<ActivityBase> fsm, object? sender, object? userData)
    {
        if (Data.state == ActivityState.Launch)
        {
            ChangeState<ActivityLaunchState>(fsm);
            // Entering the launch state may already have ended the activity.
            if (Data.state == ActivityState.Launch) Data.launchPop = false;
        }
        else if (Data.state == ActivityState.Notice)
        {
            ChangeState<ActivityNoticeState>(fsm);
            Data.noticePop = false;
        }
    }
}
