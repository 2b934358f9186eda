namespace CommonGameModule;

/// <summary>Where the counts come from and where they are kept.</summary>
public abstract class GameStatisticsStratrgyBase
{
    protected Action<GameStatisticsJsonData>? updateData;

    /// <summary>Begins to read; the action takes every record that comes.</summary>
    public virtual void InitData(Action<GameStatisticsJsonData> update) => updateData = update;
    /// <summary>Every frame.</summary>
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
