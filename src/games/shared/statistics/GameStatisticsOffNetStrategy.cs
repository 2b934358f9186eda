/*
 * Reads the counters from a file as JSON and writes them back through the encrypting file
 * functions. InitData hands over the result before it returns. The value functions ignore their
 * arguments and read the manager's counters through the control, except for the date, which comes
 * from the time module.
 */
namespace CommonGameModule;

/// <summary>Stores the statistics in a file of the running game.</summary>
public sealed class GameStatisticsOffNetStrategy : GameStatisticsStratrgyBase
{
    const string FileName = "GameStatistics.txt";

    float secondAccumulator;
    /// <summary>Content of the user's file, so that the game doesn't save the same text again. Empty if he has no file yet.</summary>
    string stored = "";

    static string GameStatisticsDataPath => GamePath.Instance.MineGameDataPath + FileName;

    public override void InitData(Action<GameStatisticsJsonData> update)
    {
        base.InitData(update);
        // An empty record replaces null, because the manager's Save does nothing without a record,
        // and the counters of a new player would never reach the file.
        update(ReadSavedData() ?? new());
    }

    GameStatisticsJsonData? ReadSavedData()
    {
        try
        {
            var text = FileManager.Instance.ReadFilByEncrypt(GamePath.Instance.GetUserFileReadPath(FileName));
            // The text may come from another path than the one OnSave writes to. Leaving this
            // empty then makes the first save create the user's file, even if the content is
            // equal.
            stored = File.Exists(GameStatisticsDataPath) ? text : "";
            return text.Length == 0 ? null : PlainJson.Read<GameStatisticsJsonData>(text);
        }
        catch (Exception failure)
        {
            CLog.Error("游戏统计数据无法读取：" + failure.Message);
            // OnSave writes to this same path, so the unreadable file is renamed before the game
            // goes on with empty counters.
            UnreadableFiles.Rename(GameStatisticsDataPath);
            return null;
        }
    }

    /// <summary>Notifies the listeners of the date every second, because conditions may wait for a date.</summary>
    public override void UpdateDate(params object?[] args)
    {
        secondAccumulator += Clock.UnscaledDelta;
        if (secondAccumulator < 1) return;
        // The remainder is dropped: 0.98 + 0.05 gives 1.03, sends the message and restarts from 0,
        // not from 0.03.
        secondAccumulator = 0;
        MsgDispatcher.SendMessageGetKey(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date));
    }

    /// <summary>
    /// GameValue for Lv arrives here through LvValue and ends in the manager's GetCount, so an
    /// unset counter gives 0.
    /// </summary>
    static int GetCount(int key) => GameStatisticsControl.I.GetEventCount(key);

    public override int DateValue(object?[] args) => GameFrameEntry.GetModule<TimeModule>().GetNowTimeInt();
    public override int ChapterValue(object?[] args) => GetCount(StatisticsEvent.Chapter);
    public override int LvValue(object?[] args) => GetCount(StatisticsEvent.Lv);
    public override int AddUpLoginDaysValue(object?[] args) => GetCount(StatisticsEvent.AddUpLoginDays);
    public override int LaunchLoginDaysValue(object?[] args) => GetCount(StatisticsEvent.LaunchLoginDays);
    public override int AddUpOnlineTimeValue(object?[] args) => GetCount(StatisticsEvent.AddUpOnlineTime);
    public override int AddUpRechargeValue(object?[] args) => GetCount(StatisticsEvent.AddUpRecharge);
    public override int AddUpADTimesValue(object?[] args) => GetCount(StatisticsEvent.AddUpADTimes);
    public override int AddUpInsertTimesValue(object?[] args) => GetCount(StatisticsEvent.AddUpInsertTimes);

    public override void Shutdown() { }

    public override void OnSave(GameStatisticsJsonData record, Dictionary<int, GameStatisticsData> counters)
    {
        record.datas = [.. counters.Values];
        var text = PlainJson.ConvertToJson(record);
        // The remembered text changes only after a successful write, so a failed save is tried
        // again on the next call.
        if (text != stored && FileManager.Instance.SaveFileByEncrypt(GameStatisticsDataPath, text, false)) stored = text;
    }
}
