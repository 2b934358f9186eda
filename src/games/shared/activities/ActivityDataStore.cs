/*
 * Sits between the strategy that reads and writes the saved state and the activities that use it.
 */
namespace CommonGameModule.Activity;

/// <summary>Holds the saved state of all activities.</summary>
[KnownOutside]
public sealed class ActivityDataStore
{
    readonly StrategyContext<ActivityNetStrategyBase> strategyContext = new();

    /// <summary>Saved state of all activities, or null until they have started.</summary>
    public ActivityData? ActivityData { get; private set; }

    public void Init()
    {
        strategyContext.strategy = ActivityControl.I.isUseServer ? new ActivityConnectNetStrategy() : new ActivityOffNetStrategy();
        strategyContext.strategy.InitData(OnDataLoaded);
    }

    void OnDataLoaded(ActivityData? record)
    {
        // Set before the calls below, because ApplySavedActivityData reads the record back from
        // this property.
        ActivityData = record;
        if (record == null)
        {
            CLog.Error("活动数据为null");
            return;
        }
        // The data managers are created first, so that an activity can already find its own while
        // its saved state is applied.
        ActivityManagerPool.Instance.OnInit();
        ActivityControl.I.ApplySavedActivityData();
    }

    public void SaveData()
    {
        // Without a loaded record nothing is written.
        if (ActivityData != null) strategyContext.strategy?.OnSave(ActivityData);
    }

    public void UseStrategy<T>() where T : ActivityNetStrategyBase, new() => strategyContext.strategy = new T();
}
