namespace CommonGameModule.Activity;

/// <summary>
/// Base class of timed activities. The state machine follows the conditions in the activity's table row, and the game's subclass implements what the activity
/// does.
/// </summary>
[KnownOutside]
public abstract class ActivityBase
{
    FsmManager? fsmManager;
    IFsm<ActivityBase>? stateMachine;
    bool isFirstInit = true;

    /// <summary>Saved state of the activity, or null until the saves are loaded.</summary>
    public ActivityItemData? data;
    internal readonly List<Button> entryButtons = [];
    internal readonly List<Label> entryTexts = [];
    internal Type? noticeUIType, launchUIType;
    /// <summary>Action that runs when one of the activity's buttons is clicked.</summary>
    internal Action? entryClickAction;

    /// <summary>Table row of the activity. Available as soon as <see cref="data"/> is.</summary>
    public ActivityConfig config { get; private set; } = null!;

    /// <summary>Called once, just before the activity receives its data.</summary>
    protected abstract void OnFirstInit();
    /// <summary>Called in every frame.</summary>
    public abstract void Update();
    protected abstract void OnDispose();

    public void InitActivity(ActivityItemData item)
    {
        if (isFirstInit)
        {
            isFirstInit = false;
            OnFirstInit();
        }
        if (ActivityConfigMgr.I.GetActivityConfig(item.id) is not { } row) return;
        (data, config) = (item, row);
        StartStateMachine(item.state);
    }

    void StartStateMachine(ActivityState state)
    {
        if (stateMachine != null)
        {
            if (config.open == 1) FireStateEvent(ActivityFSMEvent.ChangeState);
            return;
        }
        fsmManager = GameFrameEntry.GetModule<FsmManager>();
        stateMachine = fsmManager.CreateFsm(GetType().Name + config.id, this, new ActivityCloseState(), new ActivityNoticeState(),
            new ActivityLaunchState(), new ActivityOverState());
        stateMachine.Start((config.open == 1 ? state : ActivityState.Close) switch
        {
            ActivityState.Notice => typeof(ActivityNoticeState),
            ActivityState.Launch => typeof(ActivityLaunchState),
            ActivityState.Over => typeof(ActivityOverState),
            _ => typeof(ActivityCloseState),
        });
    }

    /// <summary>Sends an event to the state machine. The ID is one of <see cref="ActivityFSMEvent"/>.</summary>
    public void FireStateEvent(int eventId) => stateMachine?.FireEvent(this, eventId);

    public void DisposeActivity()
    {
        if (stateMachine != null) fsmManager!.DestroyFsm(stateMachine);
        OnDispose();
    }

    // Windows of the activity

    public void QueueNoticePop()
    {
        if (noticeUIType != null) ActivityControl.I.EnqueueNoticePop(new(noticeUIType, config, []));
    }

    public void QueueLaunchPop()
    {
        if (launchUIType != null) ActivityControl.I.EnqueueLaunchPop(new(launchUIType, config, []));
    }

    public void OpenNoticeUI() => Open(noticeUIType);
    public void OpenLaunchUI() => Open(launchUIType);

    static void Open(Type? window)
    {
        if (window != null) GameFrameEntry.GetModule<UIModule>().Open(window.Namespace ?? "", window.Name);
    }

    // Buttons of the activity

    internal void AddEntryWidget(Button button, Label? label)
    {
        // Remove the buttons and labels of windows that were closed.
        entryButtons.RemoveAll(static button => !button.IsAlive);
        entryTexts.RemoveAll(static label => !label.IsAlive);
        if (!entryButtons.Contains(button)) entryButtons.Add(button);
        if (label != null && !entryTexts.Contains(label)) entryTexts.Add(label);
    }

    internal void BindEntryButton(Button button)
    {
        button.RemoveAllListeners();
        if (entryClickAction != null) button.AddClick(entryClickAction);
    }
}

/// <summary>IDs of the events that an activity's state machine handles.</summary>
public static class ActivityFSMEvent
{
    public const int
        /// <summary>The state in the activity's data was changed from outside the state machine.</summary>
        ChangeState = 1,
        RefreshWidgetState = 2;
}
