namespace CommonGameModule;

/// <summary>Base class of the strategies that load and save the statistics.</summary>
public abstract class GameStatisticsStratrgyBase
{
    protected Action<GameStatisticsJsonData>? updateData;

    /// <summary>Starts to load the statistics. The action receives all loaded data, possibly several times.</summary>
    public virtual void InitData(Action<GameStatisticsJsonData> update) => updateData = update;
    /// <summary>Called in every frame, for strategies that update the date.</summary>
    public abstract void UpdateDate(params object?[] args);

    public abstract int DateValue(object?[] args);
    public abstract int ChapterValue(object?[] args);
    public abstract int LvValue(object?[] args);
    public abstract int AddUpLoginDaysValue(object?[] args);
    public abstract int LaunchLoginDaysValue(object?[] args);
    public abstract int AddUpOnlineTimeValue(object?[] args);
    public abstract int AddUpRechargeValue(object?[] args);
    public abstract int AddUpADTimesValue(object?[] args);
    public abstract int AddUpInsertTimesValue(object?[] args);

    public abstract void Shutdown();
    public virtual void OnSave(GameStatisticsJsonData record, Dictionary<int, GameStatisticsData> counters) { }

    public void Update() => UpdateDate();
}
