/*
 * Reads the table of games at start and uses it to tell which games need an asset pack, whether
 * the pack is there, and to start its download. LoadGameInfo fills dicGameInfo and then sets
 * m_gameInfoReadOver, for which AwaitLoadGameInfo waits. DownGameAsset notes the game in
 * downingGameAssets and asks the SDK, whose replies arrive in the native callbacks and leave as
 * the two events.
 */
using System.Collections;

namespace KVNSDK;

// Games whose assets are in a separate pack, which is downloaded from the store.
public sealed partial class SDKToolManager
{
    const int Absent = 0, Usable = 1, Downloading = 2;
    /// <summary>
    /// An error code for the result event, not an asset state, although its number equals that of
    /// Downloading.
    /// </summary>
    const int UnknownFailure = 2;

    /// <summary>
    /// Static because AwaitLoadGameInfo is. It outlives the instance, so the static constructor
    /// clears it when the program exits; otherwise a later start in the same process wouldn't wait
    /// for its own table.
    /// </summary>
    static bool m_gameInfoReadOver;

    readonly HashSet<string> downingGameAssets = [];
    /// <summary>
    /// Stays null until a table has been read. GetGameAssetState relies on this to tell a missing
    /// table from an unlisted game.
    /// </summary>
    Dictionary<string, GameInfo>? dicGameInfo;

    static SDKToolManager() => App.Exited += () => m_gameInfoReadOver = false;

    /// <summary>Raised when a download has ended, with the game's name and an error code. 0 means success.</summary>
    [KnownOutside] public event Action<string, int>? DownloadGoogleAssetResultCallBack;
    /// <summary>Raised during a download, with the game's name, the downloaded bytes and the total bytes.</summary>
    [KnownOutside] public event Action<string, long, long>? DownloadGoogleAssetProgressEvent;

    /// <summary>Waits until the table of games has been loaded or loading has failed.</summary>
    public static IEnumerator AwaitLoadGameInfo()
    {
        while (!m_gameInfoReadOver && Instance != null) yield return null;
    }

    IEnumerator LoadGameInfo()
    {
        var request = WebRequest.Get($"{App.ContentFolder}/{GameConst.GameInfoFileName}");
        yield return request.Send();
        if (request.Error == WebError.None) LoadGameInfosFromJsonText(request.Text);
        // Also set after a failed request or an unreadable table, so that AwaitLoadGameInfo
        // doesn't keep waiting for a table that won't come.
        m_gameInfoReadOver = true;
        CLog.DefaultLog("加载玩法信息文件完成");
    }

    void LoadGameInfosFromJsonText(string json)
    {
        if (!PlainJson.TryRead<List<GameInfo>>(json, out var games))
        {
            CLog.Warning("多玩法信息表格式错误");
            return;
        }
        dicGameInfo = [];
        // Entries that are null or have no name are skipped. Of two entries with the same name the
        // first is kept, and the second only causes a warning.
        foreach (var game in games.Where(game => game?.GameName != null))
            if (!dicGameInfo.TryAdd(game.GameName, game)) CLog.Warning($"多玩法信息表中有重复的GameName=[{game.GameName}]");
        if (!GlobalData.IsReleaseVersion) ShowToast("警告：，请确认是否开启谷歌资源分包");
        CLog.DefaultLog("加载多玩法信息配置表成功" + json);
    }

    /// <summary>
    /// A missing table and an unlisted game both give Disable, so DownGameAsset starts nothing for
    /// them.
    /// </summary>
    public GPAssetPackType GetGameAssetType(string GameName) => dicGameInfo?.GetValueOrDefault(GameName)?.GPAssetPackType ?? GPAssetPackType.Disable;

    /// <summary>Returns the state of a game's assets: 0 missing, 1 available, 2 downloading.</summary>
    [KnownOutside] public int GetGameAssetState(string GameName)
    {
        // This check must come before the next one. Without a table the type is Disable, which
        // would be reported as Usable.
        if (dicGameInfo == null)
        {
            CLog.Warning("GameInfo集合未null");
            return Absent;
        }
        if (GetGameAssetType(GameName) == GPAssetPackType.Disable)
        {
            CLog.DefaultLog($"[{GameName}]不进行资源分包");
            return Usable;
        }
        // The path decides before the set does: a non-empty path means that the pack is on the
        // device, even if the name is still noted as downloading.
        if (string.IsNullOrEmpty(GetGoogleAssetPath(GameName))) return downingGameAssets.Contains(GameName) ? Downloading : Absent;
        downingGameAssets.Remove(GameName);
        return Usable;
    }

    [KnownOutside] public void DownGameAsset(string GameName)
    {
        if (GetGameAssetType(GameName) == GPAssetPackType.Disable)
        {
            CLog.DefaultLog($"[{GameName}]不进行资源分包,不触发下载");
            return;
        }
        if (!string.IsNullOrEmpty(GetGoogleAssetPath(GameName)))
        {
            CLog.DefaultLog($"本地拥有[{GameName}]资源包,不进行重复下载");
            return;
        }
        CLog.DefaultLog($"本地未拥有[{GameName}]资源包");
        // Add returns false for a name already noted. That only changes the log text; the SDK is
        // asked to download in both cases.
        CLog.DefaultLog(downingGameAssets.Add(GameName) ? $"开始下载[{GameName}]资源" : $"[{GameName}] 重新下载");
        DownloadGoogleAsset(GameName);
    }

    [KnownOutside] public void DownloadGoogleAsset(string? moduleName) => Sdk.DownloadGoogleAsset(moduleName);
    public string? GetGoogleAssetPath(string? moduleName) => Sdk.GetGoogleAssetPath(moduleName);
    [KnownOutside] public long GetGoogleAssetTotalSize(string? moduleName) => Sdk.GetGoogleAssetTotalSize(moduleName);
    [KnownOutside] public long GetGoogleAssetDownloadSize(string? moduleName) => Sdk.GetGoogleAssetDownloadSize(moduleName);

    [FromNative]
    void downloadGoogleAssetSuccessCallBack(string data) =>
        DownloadGoogleAssetResultCallBack?.Invoke(Util.GetValueAsText(ParseDownloadMessage(data), "moduleName"), 0);

    [FromNative]
    void downloadGoogleAssetFailCallBack(string data)
    {
        var values = ParseDownloadMessage(data);
        DownloadGoogleAssetResultCallBack?.Invoke(Util.GetValueAsText(values, "moduleName"), Util.GetInt(values, "errorCode", UnknownFailure));
    }

    [FromNative]
    void downloadGoogleAssetScheduleCallBack(string data)
    {
        var values = ParseDownloadMessage(data);
        DownloadGoogleAssetProgressEvent?.Invoke(Util.GetValueAsText(values, "moduleName"), Util.GetValueAsLong(values, "downloadSize"),
            Util.GetValueAsLong(values, "totalSize"));
    }

    static Dictionary<string, object?>? ParseDownloadMessage(string data)
    {
        CLog.SDKLog("downloadGoogleAssetSuccessCallBack回调" + data);
        return Util.DataParse(data);
    }
}
