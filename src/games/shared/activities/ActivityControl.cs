using System.Globalization;
using KVNSDK.NewReport.JsonProperties;

namespace CommonGameModule.Activity;

/// <summary>
/// Runs the timed activities of one game. The game registers their classes and binds its buttons, labels and
/// windows with <see cref="ActivityExtend"/>, calls <see cref="Init"/> when its tables and statistics stand, and
/// <see cref="ActivityPopLaunchUI"/> wherever the window of a running activity may come.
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

    /// <summary>Activities and statistics come from the game servers. To be set before both start; the next game begins without them.</summary>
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

    /// <summary>For the activities: the window that <see cref="Init"/> was given.</summary>
    public BaseUI? mainUI { get; private set; }
    public int firstLoginTime => dataStore.ActivityData?.firstLoginDay ?? 0;
    /// <summary>When the activities were saved last.</summary>
    public int offLineTime => dataStore.ActivityData?.offLineTime ?? 0;

    // From the start to the end.

    /// <summary>With the game servers the activities stand when these have answered, or failed to.</summary>
    public void Init(BaseUI? mainUI)
    {
        Dispose();
        ForgetLastGame();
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
        if (!args.TryReadOptional(out bool isPaused)) return;
        MsgDispatcher.SendMessage(ActivityEventType.Activity_GamePause, isPaused);
        if (isPaused) Save();
    }

    /// <summary>At every pause, and at the end. A game that is closed with the program calls it when it saves.</summary>
    public void Save()
    {
        if (activityList == null) return;
        ActivityManagerPool.Instance.SaveData();
        dataStore.SaveData();
    }

    void OnExitGame(object?[]? args) => Dispose();

    /// <summary>What was registered and bound stays for the next <see cref="Init"/>.</summary>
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
        // The next game's handlers are counted anew.
        updateId = -1;
        ActivityManagerPool.Instance.OnRelease();
        noticePopQueue.Clear();
        launchPopQueue.Clear();
        (noticePopUI, launchPopUI) = (null, null);
    }

    // What the game brings.

    /// <summary>Two games may have activities with the same numbers.</summary>
    void ForgetLastGame()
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
        ForgetLastGame();
        // A game that is entered again registers again.
        if (!activityTypeNames.TryAdd(id, className) && activityTypeNames[id] != className) CLog.Error("重复注册活动ID:", id);
    }

    /// <summary>The button leads to the activity; the label stands beside it while the activity is announced.</summary>
    public void BindActivity(Button button, int id, Label? label)
    {
        if (GetActivity<ActivityBase>(id) is { } activity)
        {
            activity.AddEntryWidget(button, label);
            ArrangeEntryButtons();
            activity.FireStateEvent(ActivityFSMEvent.RefreshWidgetState);
            return;
        }
        ForgetLastGame();
        if (!pendingEntryBindings.TryGetValue(id, out var bindings)) pendingEntryBindings.Add(id, bindings = []);
        bindings.RemoveAll(static binding => !binding.Button.IsAlive);
        bindings.Add((button, label));
    }

    public void BindPopUI(int id, Type? noticeUI, Type? launchUI)
    {
        if (!activities.TryGetValue(id, out var activity))
        {
            ForgetLastGame();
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
                    button.Object.MoveToIndex(place);
                    activity.SetClick(button);
                }
    }

    // Windows that come by themselves, one after the other.

    internal void EnqueueNoticePop(PopEvent entry) => Enqueue(noticePopQueue, entry);
    internal void EnqueueLaunchPop(PopEvent entry) => Enqueue(launchPopQueue, entry);

    static void Enqueue(List<PopEvent> queue, PopEvent entry)
    {
        queue.Add(entry);
        queue.Sort(static (a, b) => b.config.popPriority.CompareTo(a.config.popPriority));
    }

    /// <summary>What was to come in a phase doesn't come after it.</summary>
    internal void ForgetPops(int id)
    {
        noticePopQueue.RemoveAll(entry => entry.config.id == id);
        launchPopQueue.RemoveAll(entry => entry.config.id == id);
    }

    void PopNextNoticeUI()
    {
        if (noticePopUI != null || noticePopQueue is not [var entry, ..]) return;
        DataOf(entry)?.noticePop = true;
        noticePopQueue.RemoveAt(0);
        noticePopUI = Open(entry);
    }

    /// <summary>Lets the window of a running activity come, if the next one wants to come here.</summary>
    public void ActivityPopLaunchUI(ActivityPopType popType)
    {
        if (launchPopUI != null || launchPopQueue is not [var entry, ..]) return;
        if ((int)popType != entry.config.launchPopType) return;
        DataOf(entry)?.launchPop = true;
        launchPopQueue.RemoveAt(0);
        launchPopUI = Open(entry);
    }

    ActivityItemData? DataOf(PopEvent entry) => activities.GetValueOrDefault(entry.config.id)?.data;

    static BaseUI? Open(PopEvent entry) => GameFrameEntry.GetModule<UIModule>().Open(entry.uiType.Namespace ?? "", entry.uiType.Name, entry.args);

    void OnUIOpened(object?[]? args)
    {
        if (!args.TryRead(out BaseUI? window)) return;
        var type = window.GetType();
        foreach (var entry in noticePopQueue)
            if (entry.uiType == type) DataOf(entry)?.noticePop = true;
        foreach (var entry in launchPopQueue)
            if (entry.uiType == type) DataOf(entry)?.launchPop = true;
    }

    void OnUIClosed(object?[]? args)
    {
        if (!args.TryRead(out BaseUI? window)) return;
        if (noticePopQueue.RemoveAll(entry => entry.uiType == window.GetType()) > 0 || noticePopUI == window) noticePopUI = null;
        if (launchPopQueue.RemoveAll(entry => entry.uiType == window.GetType()) > 0 || launchPopUI == window) launchPopUI = null;
    }

    // Reports.

    internal static void ReportWarmup(int id) =>
        Report<activity_warmup>(record => record.activity_name = GetKey(id), static record => ReportManager.Instance!.NewReport_activity_warmup(record));
    internal static void ReportUnlock(int id) =>
        Report<activity_unlock>(record => record.activity_name = GetKey(id), static record => ReportManager.Instance!.NewReport_activity_unlock(record));
    internal static void ReportComplete(int id) =>
        Report<activity_complete>(record => record.activity_name = GetKey(id), static record => ReportManager.Instance!.NewReport_activity_complete(record));

    static void Report<T>(Action<T> fill, Action<T> report) where T : class, NewReportJsonProperties, new()
    {
        if (ReportManager.Instance?.GetNewReportJsonData<T>(ClearProperties: true) is not { } record) return;
        fill(record);
        report(record);
    }

    static string GetKey(int id) => id.ToString(CultureInfo.InvariantCulture);
}

public static class ActivityEventType
{
    /// <summary>bool: paused.</summary>
    public const string Activity_GamePause = "Activity_GamePause";
}

/// <summary>A window that waits to come by itself.</summary>
public sealed record PopEvent(Type uiType, ActivityConfig config, object?[] args);
