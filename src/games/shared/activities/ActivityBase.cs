namespace CommonGameModule.Activity;

/// <summary>
/// One timed activity. Its state machine follows the conditions of its row in the table; a game's class adds what
/// the activity does.
/// </summary>
[KnownOutside]
public abstract class ActivityBase
{
    FsmManager? fsmManager;
    IFsm<ActivityBase>? stateMachine;
    bool isFirstInit = true;

    /// <summary>None before the saves are loaded.</summary>
    public ActivityItemData? data;
    internal readonly List<Button> entryButtons = [];
    internal readonly List<Label> entryTexts = [];
    internal Type? noticeUIType, launchUIType;
    /// <summary>What a press on the buttons does.</summary>
    internal Action? entryClickAction;

    /// <summary>There as soon as <see cref="data"/> are.</summary>
    public ActivityConfig config { get; private set; } = null!;

    /// <summary>Once, just before it gets its data.</summary>
    protected abstract void OnFirstInit();
    /// <summary>Every frame.</summary>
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

    /// <summary>One of <see cref="ActivityFSMEvent"/>.</summary>
    public void FireStateEvent(int eventId) => stateMachine?.FireEvent(this, eventId);

    public void DisposeActivity()
    {
        if (stateMachine != null) fsmManager!.DestroyFsm(stateMachine);
        OnDispose();
    }

    // Its windows.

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

    // Its buttons.

    internal void AddEntryWidget(Button button, Label? label)
    {
        // Those of a window that has closed are gone.
        entryButtons.RemoveAll(static button => !button.IsAlive);
        entryTexts.RemoveAll(static label => !label.IsAlive);
        if (!entryButtons.Contains(button)) entryButtons.Add(button);
        if (label != null && !entryTexts.Contains(label)) entryTexts.Add(label);
    }

    internal void SetClick(Button button)
    {
        button.RemoveAllListeners();
        if (entryClickAction != null) button.AddClick(entryClickAction);
    }
}

/// <summary>What an activity's state machine is told.</summary>
public static class ActivityFSMEvent
{
    public const int
        /// <summary>The state of the activity's data was set from outside.</summary>
        ChangeState = 1,
        RefreshWidgetState = 2;
}
