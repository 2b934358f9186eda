namespace CommonGameModule.Activity;

/// <summary>
/// Base class for the phases of an activity. A phase checks its conditions when it begins, and again whenever one of the statistics in them changes. The date
/// counts as a statistic that changes every second.
/// </summary>
[KnownOutside("For games with timed activities.")]
public abstract class ActivityStateBase : FsmState<ActivityBase>
{
    readonly List<(string Message, MsgDispatcher.EventHandler Handler)> listeners = [];
    protected IFsm<ActivityBase> m_fsm = null!;
    bool isLeft;

    protected ActivityConfig Config => m_fsm.Owner.config;
    protected ActivityItemData Data => m_fsm.Owner.data!;

    public override void OnInit(IFsm<ActivityBase> fsm)
    {
        base.OnInit(fsm);
        m_fsm = fsm;
    }

    public override void OnEnter(IFsm<ActivityBase> fsm)
    {
        base.OnEnter(fsm);
        SubscribeEvent(ActivityFSMEvent.ChangeState, OnChangeState);
        SubscribeEvent(ActivityFSMEvent.RefreshWidgetState, OnRefreshWidget);
        AddConditionListeners();
        isLeft = false;
    }

    public override void OnLeave(IFsm<ActivityBase> fsm, bool isShutdown)
    {
        base.OnLeave(fsm, isShutdown);
        UnsubscribeEvent(ActivityFSMEvent.ChangeState, OnChangeState);
        UnsubscribeEvent(ActivityFSMEvent.RefreshWidgetState, OnRefreshWidget);
        foreach (var (message, handler) in listeners) MsgDispatcher.RemoveEventListener(message, handler);
        listeners.Clear();
        ActivityControl.I.RemoveQueuedWindows(Config.id);
        isLeft = true;
    }

    protected virtual void OnRefreshWidget(IFsm<ActivityBase> fsm, object? sender, object? userData) { }
    /// <summary>Changes to the phase that was set in the activity's data.</summary>
    protected virtual void OnChangeState(IFsm<ActivityBase> fsm, object? sender, object? userData) { }
    /// <summary>Registers the conditions that can end this phase.</summary>
    protected abstract void AddConditionListeners();

    /// <summary>Runs the check whenever one of these statistics changes, until the phase ends.</summary>
    protected void AddStatisticsListener(int[] types, Action check)
    {
        // Check isLeft: a listener that is removed while a message is being sent still receives that message.
        MsgDispatcher.EventHandler handler = _ => { if (!isLeft) check(); };
        foreach (var type in types)
        {
            var message = GameStatisticsExpansion.MessageKey(type);
            MsgDispatcher.AddEventListener(message, handler);
            listeners.Add((message, handler));
        }
    }

    // Changes to another phase, if its conditions are met

    protected bool TryLaunch()
    {
        if (!Config.IsLaunchDue) return false;
        ActivityControl.ReportUnlock(Config.id);
        ChangeState<ActivityLaunchState>(m_fsm);
        return true;
    }

    protected bool TryEnd()
    {
        if (!Config.IsOverDue) return false;
        ActivityControl.ReportComplete(Config.id);
        ChangeState<ActivityOverState>(m_fsm);
        return true;
    }

    protected bool TryClose()
    {
        if (!Config.IsCloseDue) return false;
        ChangeState<ActivityCloseState>(m_fsm);
        return true;
    }

    // Buttons and labels of the activity

    protected void HideEntry()
    {
        foreach (var button in m_fsm.Owner.entryButtons) button.Object.SetActive(false);
        foreach (var label in m_fsm.Owner.entryTexts) label.Object.SetActive(false);
    }

    protected void ShowNoticeEntry()
    {
        ShowAndBindEntryButtons(m_fsm.Owner.OpenNoticeUI, isAnnounced: true);
        if (!Data.noticePop) m_fsm.Owner.QueueNoticePop();
    }

    protected void ShowLaunchEntry()
    {
        ShowAndBindEntryButtons(m_fsm.Owner.OpenLaunchUI, isAnnounced: false);
        if (!Data.launchPop) m_fsm.Owner.QueueLaunchPop();
    }

    void ShowAndBindEntryButtons(Action click, bool isAnnounced)
    {
        var activity = m_fsm.Owner;
        activity.entryClickAction = click;
        foreach (var button in activity.entryButtons)
        {
            button.Object.SetActive(true);
            activity.BindEntryButton(button);
        }
        foreach (var label in activity.entryTexts)
        {
            label.Object.SetActive(isAnnounced);
            if (isAnnounced) label.Text = Config.noticeDes.Value;
        }
    }
}
