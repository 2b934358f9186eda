namespace CommonGameModule.Activity;

/// <summary>Contains the table of activities, which comes from the local files and, optionally, from the game servers.</summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivityConfigMgr
{
    static ActivityConfigMgr? instance;

    readonly StrategyContext<ActivityConfigStrategyBase> configStrategy = new();

    static ActivityConfigMgr() => App.Exited += () => instance = null;

    public static ActivityConfigMgr I => instance ??= new();

    /// <summary>Table rows of the activities by ID.</summary>
    public readonly Dictionary<object, ActivityConfig> activityDic = [];
    public ActivitySettingConfig? activitySettingConfig { get; private set; }

    /// <summary>Loads the table, then runs the action. With local files, the action runs before this method returns.</summary>
    public void ReadConfig(Action? completeAction)
    {
        configStrategy.strategy = ActivityControl.I.isUseServer ? new ActivityServerConfigStrategy() : new ActivityLocalConfigStrategy();
        configStrategy.strategy.Load(completeAction);
    }

    internal void ReadTables()
    {
        ConfigRead.readConfigByEngineJson(activityDic);
        activitySettingConfig = ConfigRead.readConfigVByEngineJson<ActivitySettingConfig>();
    }

    public ActivityConfig? GetActivityConfig(int id)
    {
        if (activityDic.TryGetValue(id, out var row)) return row;
        CLog.Error("活动配置表中不包含", id);
        return null;
    }

    public void Dispose()
    {
        activityDic.Clear();
        configStrategy.strategy?.Release();
    }
}
