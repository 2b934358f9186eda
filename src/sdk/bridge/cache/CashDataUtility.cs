using System.Text;
using System.Text.Json;

namespace KVNSDK;

/// <summary>
/// Loads and saves the cached data of the SDK's managers: one record for each game, and one for all games. Callers that change a record must save it.
/// "Cash" in the names means "cache".
/// </summary>
public static class CashDataUtility
{
    const string CashFile = "CashData.txt", GlobalCashFile = "GlobalCashData.txt";

    /// <summary>The file of <see cref="SDKCashData"/>. While the next game starts, <see cref="CashPath"/> is already the path of that game's file.</summary>
    static string? loadedPath;

    static CashDataUtility() => App.Exited += () => (SDKCashData, SDKGlobalCashData, loadedPath) = (new(), new(), null);

    public static CashData SDKCashData { get; private set; } = new();
    public static GlobalCashData SDKGlobalCashData { get; private set; } = new();

    /// <summary>Whether a game's record was loaded. Before that, changes of <see cref="SDKCashData"/> would be lost.</summary>
    internal static bool IsLoaded => loadedPath != null;

    static string CashPath => GamePath.Instance.UserDataPath + AppSetting.MineGameName + CashFile;
    static string GlobalCashPath => GamePath.Instance.UserDataPath + GlobalCashFile;

    /// <summary>Loads both records at the start of a game. A game without a readable file gets an empty record, not that of the previous game.</summary>
    public static void LoadCashData()
    {
        loadedPath = CashPath;
        SDKCashData = ReadRecord<CashData>(loadedPath, "CashData数据异常：", "读取SDK数据:") ?? new();
        SDKGlobalCashData = ReadRecord<GlobalCashData>(GlobalCashPath, "GlobalCashData数据异常：", "读取SDK全局数据:") ?? SDKGlobalCashData;
        if (string.IsNullOrEmpty(SDKGlobalCashData.dev_id))
            SDKGlobalCashData.dev_id = Guid.NewGuid().ToString("N") + TimeHelper.ToTimestampLong(Clock.Now);
    }

    static T? ReadRecord<T>(string path, string failed, string read) where T : class, new()
    {
        if (!FileManager.Instance.IsFileExists(path)) return null;
        var text = "";
        T? record = null;
        try
        {
            text = FileManager.Instance.ReadFileText(path);
            record = PlainJson.Read<T>(text) ?? new();
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            CLog.SDKLog(failed + text);
            UnreadableFiles.Rename(path);
        }
        CLog.SDKLog(read + text);
        return record;
    }

    public static void SaveCashData() => SaveRecord(loadedPath ?? CashPath, SDKCashData, "缓存SDK数据:");
    public static void SaveGlobalCashData() => SaveRecord(GlobalCashPath, SDKGlobalCashData, "缓存SDK全局数据:");

    /// <summary>
    /// Calls <paramref name="send"/> for a one-time event, and remembers the event in the game's record. Returns false without a call if it was already sent.
    /// </summary>
    internal static bool ReportOnce(string eventId, Action? send = null)
    {
        var sent = SDKCashData.OnceReportKeys;
        if (sent.Contains(eventId))
        {
            CLog.SDKLog($"WX：单次上报事件[{eventId}]已经上报过");
            return false;
        }
        // Send first: if that fails, the event isn't lost.
        send?.Invoke();
        sent.Add(eventId);
        SaveCashData();
        return true;
    }

    static void SaveRecord<T>(string path, T record, string saved)
    {
        var text = PlainJson.ConvertToJson(record);
        CLog.SDKLog(saved + text);
        // Purchases such as the removal of adverts must not be lost if the disk is full.
        UnsavedFiles.SaveNowOrLater(path, Encoding.UTF8.GetBytes(text));
    }
}
