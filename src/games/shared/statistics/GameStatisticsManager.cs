/*
 * Keeps the counters in memory by key and leaves loading and saving to a strategy, which OnInit
 * chooses. The strategy delivers its data through SetData, which fills the counters and tells the
 * listeners about each key. Later changes go through SetCount or ResetCount, which send the same
 * message. Release saves and clears the state, so the next OnInit leads to a first load again.
 */
namespace CommonGameModule;

/// <summary>Stores the values of the statistics. Values that are set before the saved ones are loaded are lost.</summary>
public sealed class GameStatisticsManager
{
    bool isFirstData = true;
    Dictionary<int, GameStatisticsData>? counters;
    GameStatisticsJsonData? jsonData;
    GameStatisticsStratrgyBase? strategy;

    public void OnInit()
    {
        strategy = GameStatisticsControl.I.isUseServer ? new GameStatisticsConnectNetStrategy() : new GameStatisticsOffNetStrategy();
        // The strategy field must be set before this call, because InitData can call SetData at
        // once, and SetData registers the functions of that field.
        strategy.InitData(SetData);
    }

    [KnownOutside] public void SwitchStrategy<T>() where T : GameStatisticsStratrgyBase, new() => strategy = new T();
    public void Update() => strategy?.Update();

    /// <summary>Applies loaded statistics. Values that `record` doesn't contain are kept.</summary>
    public void SetData(GameStatisticsJsonData? record)
    {
        jsonData = record;
        if (record == null) CLog.Log("游戏统计数据为null");
        counters ??= [];
        // Entries are merged by key. If the record lists key 3 twice, the later entry wins.
        foreach (var entry in record?.datas ?? []) counters[entry.StatisticsEvent] = entry;
        // Comes before the notifications, so that a listener that asks for GameValue finds its
        // function. Later loads skip it, because the keys are already taken.
        if (isFirstData) RegisterValueGetters(strategy!);
        // Iterates over a copy, because a listener may read a counter that doesn't exist yet. That
        // adds an entry, and adding to a dictionary while enumerating its keys throws an
        // exception.
        foreach (var key in counters.Keys.ToArray()) NotifyChange(key);
        if (!isFirstData) return;
        isFirstData = false;
        GameStatisticsControl.I.initOver?.Invoke();
    }

    static void RegisterValueGetters(GameStatisticsStratrgyBase from)
    {
        GameStatisticsExpansion.RegisteredValueFunc(StatisticsEvent.Date, from.DateValue);
        GameStatisticsExpansion.RegisteredValueFunc(StatisticsEvent.Chapter, from.ChapterValue);
        GameStatisticsExpansion.RegisteredValueFunc(StatisticsEvent.Lv, from.LvValue);
        GameStatisticsExpansion.RegisteredValueFunc(StatisticsEvent.AddUpLoginDays, from.AddUpLoginDaysValue);
        GameStatisticsExpansion.RegisteredValueFunc(StatisticsEvent.LaunchLoginDays, from.LaunchLoginDaysValue);
        GameStatisticsExpansion.RegisteredValueFunc(StatisticsEvent.AddUpOnlineTime, from.AddUpOnlineTimeValue);
        GameStatisticsExpansion.RegisteredValueFunc(StatisticsEvent.AddUpRecharge, from.AddUpRechargeValue);
        GameStatisticsExpansion.RegisteredValueFunc(StatisticsEvent.AddUpADTimes, from.AddUpADTimesValue);
        GameStatisticsExpansion.RegisteredValueFunc(StatisticsEvent.AddUpInsertTimes, from.AddUpInsertTimesValue);
    }

    /// <summary>Returns the entry of a statistic, and creates it if necessary. Before the statistics are loaded, the new entry isn't stored.</summary>
    public GameStatisticsData GetOrCreateData(int key)
    {
        if (counters == null) return new(key, 0);
        // Even a read adds an entry with 0, which is then among the counters passed to the
        // strategy on saving.
        if (!counters.TryGetValue(key, out var entry)) counters.Add(key, entry = new(key, 0));
        return entry;
    }

    /// <summary>
    /// With a count of 5, adding 3 stores and reports the new total 8, not the increase.
    /// </summary>
    public void AddCount(int key, int amount) => SetCount(key, GetCount(key) + amount);

    public void SetCount(int key, int value)
    {
        GetOrCreateData(key).count = value;
        ReportManager.Instance?.ReportEvent(AppSetting.MineGameName, GameStatisticsExpansion.MessageKey(key), value);
        NotifyChange(key);
    }

    public void ResetCount(int key)
    {
        GetOrCreateData(key).count = 0;
        NotifyChange(key);
    }

    public int GetCount(int key) => GetOrCreateData(key).count;

    static void NotifyChange(int key) => MsgDispatcher.SendMessageGetKey(GameStatisticsExpansion.MessageKey(key));

    public void Save()
    {
        // Before loading, and after a null record, jsonData is null and nothing is saved.
        if (jsonData != null && counters != null) strategy?.OnSave(jsonData, counters);
    }

    public void Release()
    {
        Save();
        strategy?.Shutdown();
        (counters, jsonData, isFirstData) = (null, null, true);
    }
}
