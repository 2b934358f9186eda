using System.Globalization;
using KVNSDK.NewReport.JsonProperties;

namespace CommonGameModule.Activity;

/// <summary>
/// Runs the timed activities of one game. The game registers their classes and connects its buttons, labels and windows with <see cref="ActivityExtend"/>. It
/// calls <see cref="Init"/> when its tables and statistics are loaded, and <see cref="ActivityPopLaunchUI"/> on every occasion on which the window of a running
/// activity can open.
/// </summary>
[KnownOutside]
public sealed class ActivityControl
{
    static ActivityControl? instance;

    readonly ActivityDataStore dataStore = new();
    internal readonly Dictionary<int, ActivityBase> activities = [];
    readonly Dictionary<int, string> activityTypeNames = [];
    readonly Dictionary<int, List<(Button Button, Label? Label)>> pendingEntryBindings = [];
    readonly Dictionary<int, (Type? Notice, Type? Launch)> pendingPopUIBindings = [];
    readonly List<PopEvent> noticePopQueue = [], launchPopQueue = [];
    BaseUI? noticePopUI, launchPopUI;
    List<ActivityBase>? activityList;
    int updateId = -1;
    bool isServerUsed;
    string game = "";

    static ActivityControl() => App.Exited += () => instance = null;

    public static ActivityControl I => instance ??= new();

    /// <summary>
    /// Whether activities and statistics come from the game servers. Must be set before both are initialised. Reset when the player leaves the game.
    /// </summary>
    public bool isUseServer
    {
        get => isServerUsed;
        set
        {
            if (value == isServerUsed) return;
            if (value)
            {
                dataStore.UseStrategy<ActivityConnectNetStrategy>();
                MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, static _ => I.isUseServer = false);
            }
            else dataStore.UseStrategy<ActivityOffNetStrategy>();
            isServerUsed = value;
        }
    }

    /// <summary>Window that was passed to <see cref="Init"/>, for use by the activities.</summary>
    public BaseUI? mainUI { get; private set; }
    public int firstLoginTime => dataStore.ActivityData?.firstLoginDay ?? 0;
    /// <summary>Time of the last save of the activities, in seconds.</summary>
    public int offLineTime => dataStore.ActivityData?.offLineTime ?? 0;

    // Start, saving and end

    /// <summary>
    /// Loads and starts the activities. If they come from the game servers, they start when the servers have answered or the request has failed.
    /// </summary>
    public void Init(BaseUI? mainUI)
    {
        Dispose();
        ClearRegistrationsIfGameChanged();
        this.mainUI = mainUI;
        MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, OnExitGame);
        ActivityConfigMgr.I.ReadConfig(OnConfigLoaded);
    }

    void OnConfigLoaded()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.OpenUI, OnUIOpened);
        MsgDispatcher.AddEventListener(GlobalEventType.CloseUI, OnUIClosed);
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, OnGamePause);
        updateId = UpdateManager.AddHandle(OnFrameUpdate);
        CreateActivities();
        dataStore.Init();
        activityList = [.. activities.Values];
    }

    void CreateActivities()
    {
        foreach (var (id, name) in activityTypeNames)
            if (ActivityConfigMgr.I.activityDic.ContainsKey(id))
                try
                {
                    var type = Utility.AssemblyUtility.GameTypes.FirstOrDefault(type => type.FullName == name) ?? throw new TypeLoadException("没有这个类");
                    activities.Add(id, (ActivityBase)Activator.CreateInstance(type)!);
                }
                catch (Exception failure) { CLog.Error($"无法创建活动[{id}]的类[{name}]：{failure.Message}"); }
    }

    internal void ApplySavedActivityData()
    {
        foreach (var item in dataStore.ActivityData!.datas)
        {
            if (!activities.TryGetValue(item.id, out var activity)) continue;
            foreach (var (button, label) in pendingEntryBindings.GetValueOrDefault(item.id) ?? []) activity.AddEntryWidget(button, label);
            if (pendingPopUIBindings.TryGetValue(item.id, out var windows)) (activity.noticeUIType, activity.launchUIType) = windows;
            activity.InitActivity(item);
        }
        ArrangeEntryButtons();
    }

    void OnFrameUpdate()
    {
        foreach (var activity in activityList ?? []) activity.Update();
        PopNextNoticeUI();
    }

    void OnGamePause(object?[]? args)
    {
        if (!args.TryReadIfPresent(out bool isPaused)) return;
        MsgDispatcher.SendMessage(ActivityEventType.Activity_GamePause, isPaused);
        if (isPaused) Save();
    }

    /// <summary>
    /// Saves the activities. This also happens at every pause and when the player leaves the game. If the program can be closed without either, the game has to
    /// call this whenever it saves.
    /// </summary>
    public void Save()
    {
        if (activityList == null) return;
        ActivityManagerPool.Instance.SaveData();
        dataStore.SaveData();
    }

    void OnExitGame(object?[]? args) => Dispose();

    /// <summary>Saves and removes all activities. Registered classes and connected buttons and windows are kept for the next <see cref="Init"/>.</summary>
    public void Dispose()
    {
        if (activityList != null) dataStore.SaveData();
        foreach (var activity in activities.Values) activity.DisposeActivity();
        activities.Clear();
        activityList = null;
        ActivityConfigMgr.I.Dispose();
        MsgDispatcher.RemoveEventListener(GlobalEventType.OpenUI, OnUIOpened);
        MsgDispatcher.RemoveEventListener(GlobalEventType.CloseUI, OnUIClosed);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
        MsgDispatcher.RemoveEventListener(GlobalEventType.ExitGame, OnExitGame);
        UpdateManager.RemoveHandleById(updateId);
        // Reset the ID, because the IDs of update handlers start again in the next game.
        updateId = -1;
        ActivityManagerPool.Instance.OnRelease();
        noticePopQueue.Clear();
        launchPopQueue.Clear();
        (noticePopUI, launchPopUI) = (null, null);
    }

    // Activities, buttons and windows that the game registers

    /// <summary>Removes everything that the previous game has registered, because two games can use the same IDs for their activities.</summary>
    void ClearRegistrationsIfGameChanged()
    {
        if (game == AppSetting.MineGameName) return;
        game = AppSetting.MineGameName;
        activityTypeNames.Clear();
        activityTypeNames.Add((int)ActivityID.Box, "CommonGameModule.Activity.BoxActivity");
        pendingEntryBindings.Clear();
        pendingPopUIBindings.Clear();
    }

    public T? GetActivity<T>(int id) where T : ActivityBase => GetActivity<T>(id, id);
    public T? GetActivity<T>(ActivityID id) where T : ActivityBase => GetActivity<T>((int)id, id);

    T? GetActivity<T>(int id, object name) where T : ActivityBase
    {
        if (activities.TryGetValue(id, out var activity)) return activity as T;
        CLog.Error("活动映射中不包含id：", name);
        return null;
    }

    internal void RegisterActivityType(int id, string className)
    {
        ClearRegistrationsIfGameChanged();
        // A game registers its activities again on every visit; that isn't an error.
        if (!activityTypeNames.TryAdd(id, className) && activityTypeNames[id] != className) CLog.Error("重复注册活动ID:", id);
    }

    /// <summary>Makes a button open the activity. The label is visible while the activity is announced.</summary>
    public void BindActivity(Button button, int id, Label? label)
    {
        if (GetActivity<ActivityBase>(id) is { } activity)
        {
            activity.AddEntryWidget(button, label);
            ArrangeEntryButtons();
            activity.FireStateEvent(ActivityFSMEvent.RefreshWidgetState);
            return;
        }
        ClearRegistrationsIfGameChanged();
        if (!pendingEntryBindings.TryGetValue(id, out var bindings)) pendingEntryBindings.Add(id, bindings = []);
        bindings.RemoveAll(static binding => !binding.Button.IsAlive);
        bindings.Add((button, label));
    }

    public void BindPopUI(int id, Type? noticeUI, Type? launchUI)
    {
        if (!activities.TryGetValue(id, out var activity))
        {
            ClearRegistrationsIfGameChanged();
            pendingPopUIBindings[id] = (noticeUI, launchUI);
            return;
        }
        (activity.noticeUIType, activity.launchUIType) = (noticeUI, launchUI);
        activity.FireStateEvent(ActivityFSMEvent.RefreshWidgetState);
    }

    void ArrangeEntryButtons()
    {
        var ready = ActivityConfigMgr.I.activityDic.Values.Select(row => GetActivity<ActivityBase>(row.id)).OfType<ActivityBase>()
            .Where(static activity => activity.data != null);
        foreach (var area in ready.GroupBy(static activity => activity.config.areaID))
            foreach (var (place, activity) in area.OrderBy(static activity => activity.config.btnPriority).Index())
                foreach (var button in activity.entryButtons)
                {
                    button.Object.MoveToSiblingIndex(place);
                    activity.BindEntryButton(button);
                }
    }

    // Windows that open automatically, one after the other

    internal void EnqueueNoticePop(PopEvent entry) => EnqueueByPriority(noticePopQueue, entry);
    internal void EnqueueLaunchPop(PopEvent entry) => EnqueueByPriority(launchPopQueue, entry);

    static void EnqueueByPriority(List<PopEvent> queue, PopEvent entry)
    {
        queue.Add(entry);
        queue.Sort(static (a, b) => b.config.popPriority.CompareTo(a.config.popPriority));
    }

    /// <summary>Removes the activity's windows from the queues, because the phase for which they were queued has ended.</summary>
    internal void RemoveQueuedWindows(int id)
    {
        noticePopQueue.RemoveAll(entry => entry.config.id == id);
        launchPopQueue.RemoveAll(entry => entry.config.id == id);
    }

    void PopNextNoticeUI()
    {
        if (noticePopUI != null || noticePopQueue is not [var entry, ..]) return;
        GetData(entry)?.noticePop = true;
        noticePopQueue.RemoveAt(0);
        noticePopUI = Open(entry);
    }

    /// <summary>Opens the next queued window of a running activity, if it is meant for this occasion.</summary>
    public void ActivityPopLaunchUI(ActivityPopType popType)
    {
        if (launchPopUI != null || launchPopQueue is not [var entry, ..]) return;
        if ((int)popType != entry.config.launchPopType) return;
        GetData(entry)?.launchPop = true;
        launchPopQueue.RemoveAt(0);
        launchPopUI = Open(entry);
    }

    ActivityItemData? GetData(PopEvent entry) => activities.GetValueOrDefault(entry.config.id)?.data;

    static BaseUI? Open(PopEvent entry) => GameFrameEntry.GetModule<UIModule>().Open(entry.uiType.Namespace ?? "", entry.uiType.Name, entry.args);

    void OnUIOpened(object?[]? args)
    {
        if (!args.TryRead(out BaseUI? window)) return;
        var type = window.GetType();
        foreach (var entry in noticePopQueue)
            if (entry.uiType == type) GetData(entry)?.noticePop = true;
        foreach (var entry in launchPopQueue)
            if (entry.uiType == type) GetData(entry)?.launchPop = true;
    }

    void OnUIClosed(object?[]? args)
    {
        if (!args.TryRead(out BaseUI? window)) return;
        if (noticePopQueue.RemoveAll(entry => entry.uiType == window.GetType()) > 0 || noticePopUI == window) noticePopUI = null;
        if (launchPopQueue.RemoveAll(entry => entry.uiType == window.GetType()) > 0 || launchPopUI == window) launchPopUI = null;
    }

    // Analytics

    internal static void ReportWarmup(int id) => ReportManager.Send<activity_warmup>(record => record.activity_name = FormatId(id));
    internal static void ReportUnlock(int id) => ReportManager.Send<activity_unlock>(record => record.activity_name = FormatId(id));
    internal static void ReportComplete(int id) => ReportManager.Send<activity_complete>(record => record.activity_name = FormatId(id));

    static string FormatId(int id) => id.ToString(CultureInfo.InvariantCulture);
}

public static class ActivityEventType
{
    /// <summary>Sent when the game is paused or continued. The argument is true for a pause.</summary>
    public const string Activity_GamePause = "Activity_GamePause";
}

/// <summary>A queued window that opens automatically.</summary>
public sealed record PopEvent(Type uiType, ActivityConfig config, object?[] args);
