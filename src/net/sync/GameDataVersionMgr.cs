using System.Globalization;

namespace GameFramework;

/// <summary>The version of a saved record. It grows by 1 with every save, and is -1 for a record that was never synchronised with the game servers.</summary>
public class GameDataVersionRecord
{
    public string dataKey = "";
    public int versionNumber = -1;
}

/// <summary>A record that was downloaded from the game servers.</summary>
public class GameDataRecord
{
    public string dataKey = "", JsonData = "";
    public int versionNumber;
}

/// <summary>
/// Synchronises the local saves with the game servers. These accept uploads only from the device that has logged in last, so the versions are compared once
/// after each login, and <see cref="MayUpload"/> then decides about all uploads. All saves of a game belong together: they are replaced and uploaded only if
/// none of them is newer on the game servers.
/// </summary>
public sealed class GameDataVersionMgr
{
    internal const string FileName = "GameDataVer";
    const string NoMembers = "{}";

    static GameDataVersionMgr? instance;

    static GameDataVersionMgr() => App.Exited += () => (instance, IsUseOldDataUpload) = (null, true);

    public static GameDataVersionMgr Instance => instance ??= new();

    /// <summary>Whether a login uploads the records in memory. Otherwise it uploads the local files.</summary>
    public static bool IsUseOldDataUpload = true;

    readonly UserSaves user = new();
    /// <summary>The replies to the current requests of the sync. Null until they arrive.</summary>
    Dictionary<string, int>? receivedVersions;
    List<GameDataRecord>? receivedSaves;
    bool isClosed, isWaitingForSaves;
    /// <summary>The keys of the uploads since the last login that the game servers haven't confirmed.</summary>
    readonly HashSet<string> unconfirmedKeys = [];
    /// <summary>The greater progress on the game servers that couldn't replace that of the running game. Null if there is none.</summary>
    (int, double)? progressOnServer;

    static LoginTransmitter Transmitter => HttpManager.Instance.LoginTransmitter ?? throw new GameFrameworkException("HttpManager has no address yet.");

    internal static string FormatUserId(long uid) => uid.ToString(CultureInfo.InvariantCulture);

    // The login

    /// <summary>Loads the save versions of the user who was logged in last. Must run after the data managers have read this user's saves.</summary>
    internal void LoadLastUserVersions()
    {
        progressOnServer = null;
        user.LoadLastUser();
    }

    /// <summary>
    /// Changes to a user who has logged in, and synchronises the running game's saves. They are only replaced while <paramref name="mayReplace"/> returns true.
    /// <paramref name="isFocusUpdate"/> forces a download, even if the saves here are newer. Returns the reason for a failure, or null.
    /// </summary>
    public async Task<string?> UserLogin(long uid, bool isFocusUpdate, bool isNewPlayer, Func<bool>? mayReplace = null)
    {
        isClosed = false;
        var isFocusUpload = GlobalData.IsSynLocalData == 0 && isNewPlayer;
        ReportLogin(uid, isFocusUpdate, isNewPlayer, isFocusUpload);
        if (!user.TryChangeUser(FormatUserId(uid), mustReload: isFocusUpdate, mustCopy: isFocusUpload)) return "存储空间不足";
        return await Synchronise(user.RunningGame, mayReplace ?? (static () => true), isFocusUpdate, isFocusUpload);
    }

    static void ReportLogin(long uid, bool isFocusUpdate, bool isNewPlayer, bool isFocusUpload)
    {
        GameDataSyncReport.ReportLoginStartSynData(uid, isFocusUpdate, isNewPlayer);
        Log.Info($"GameData:开始数据同步：Uid={uid} IsNewPlayer={isNewPlayer} IsFocusUpdate={isFocusUpdate}");
        var last = GlobalData.LoginUserID;
        if (FormatUserId(uid) == last) Log.Info("GameData:和上次登陆ID一样 不用刷新内存数据");
        else
        {
            GameDataSyncReport.ReportLoginSynDataChangeUser(last);
            Log.Info("GameData:上次登陆的UserID:" + last);
        }
        if (isFocusUpdate)
        {
            GameDataSyncReport.ReportLoginFocusUpdate();
            Log.Warning("GameData:强制下载数据");
        }
        Log.Info("GameData:IsSynLocalData：" + GlobalData.IsSynLocalData);
        if (isFocusUpload)
        {
            GameDataSyncReport.ReportLoginFocusUpload();
            Log.Warning("GameData:强制上传数据");
        }
    }

    /// <summary>Ignores all replies until the next login.</summary>
    public void CloseSynData() => isClosed = true;

    bool IsIgnoringReplies()
    {
        if (isClosed) CLog.GameModelLog("数据同步模块被关闭");
        return isClosed;
    }

    // The sync

    /// <summary>
    /// Whether saves wait for an upload. If another device has uploaded newer ones, they wait for the next start of their game instead, or until
    /// the running game has more progress.
    /// </summary>
    internal bool HasWaitingSaves => !isClosed && (user.Games.Any(static game => game.HasChanges && !game.IsBehind)
        || progressOnServer is { } there && GetProgress(key => GetText(user.RunningGame, key)).CompareTo(there) > 0);

    /// <summary>Uploads the waiting saves of all games. Never replaces saves here. Returns the reason for a failure, or null.</summary>
    internal async Task<string?> UploadWaitingSaves(long uid)
    {
        GameDataSyncReport.ReportLoginStartSynData(uid, isFocusUpdate: false, isNewPlayer: false);
        string? failure = null;
        foreach (var game in user.Games.ToArray())
            if (game.HasChanges) failure = await Synchronise(game, mayReplace: static () => false) ?? failure;
        return failure;
    }

    /// <summary>Makes the next sync compare all saves again. Called after each login, because another device may have uploaded newer ones before it.</summary>
    internal void ClearServerVersions()
    {
        unconfirmedKeys.Clear();
        foreach (var game in user.Games) game.SetServerVersions(null);
    }

    /// <summary>
    /// Returns whether an upload has ended without a confirmation. It may still arrive after a newer one, and would replace it. Only a new
    /// login prevents that: the game servers then reject it.
    /// </summary>
    internal async Task<bool> HasLostUpload()
    {
        await Transmitter.WaitForUploads();
        return unconfirmedKeys.Count > 0;
    }

    /// <summary>
    /// Compares a game's saves with those on the game servers, and uploads or downloads what is newer. If <paramref name="mayReplace"/> returns
    /// false, newer saves on the servers wait for the next start of the game. Returns the reason for a failure, or null.
    /// </summary>
    async Task<string?> Synchronise(SaveVersions game, Func<bool> mayReplace, bool isFocusUpdate = false, bool isFocusUpload = false)
    {
        // An upload that is still running would change the versions during the comparison.
        await Transmitter.WaitForUploads();
        game.SetServerVersions(receivedVersions = null);
        await Transmitter.RequestDataVersions([.. game.Keys]);
        // If the player has changed the game, its saves have been read again.
        if (receivedVersions == null || !user.Games.Contains(game)) return "版本";
        game.SetServerVersions(receivedVersions);
        if (isFocusUpdate || game.IsBehind)
        {
            var serverSaves = await DownloadSaves([.. game.KeysOnServer]);
            // Without a reply, the next sync compares the saves again. If they can't be read, they stay as they are.
            if (receivedSaves == null) game.SetServerVersions(null);
            if (serverSaves == null || !user.Games.Contains(game)) return "存档";
            if (isFocusUpdate || !game.TryConfirmUpload(serverSaves))
            {
                if (!isFocusUpdate && IsLocalGameAhead(game, serverSaves)) game.MarkAhead();
                else if (mayReplace()) ReplaceSaves(game, serverSaves);
                else
                {
                    if (game == user.RunningGame) progressOnServer = GetProgress(serverSaves);
                    return null;
                }
            }
        }
        if (game == user.RunningGame) progressOnServer = null;
        UploadChanges(game, isFocusUpload);
        await Transmitter.WaitForUploads();
        if (game.HasChanges) return "上传";

        if (isFocusUpload)
        {
            Log.Info("Login:账号数据同步 强制上传数据完成，把本地数据标识成无法再次绑定");
            GlobalData.IsSynLocalData = 1;
        }
        GameDataSyncReport.ReportLoginSynDataActionSucess();
        Log.Info("Login:同步数据完成");
        MsgDispatcher.SendMessage(GlobalEventType.LoginSynDataOver);
        return null;
    }

    async Task<List<GameDataRecord>?> DownloadSaves(List<string> keys)
    {
        if (keys.Count == 0) return receivedSaves = [];
        foreach (var key in keys) CLog.Log("需要下载的数据：" + key);
        GameDataSyncReport.ReportLoginSynDataNeedUpdateData(keys);
        (receivedSaves, isWaitingForSaves) = (null, true);
        await Transmitter.RequestPlayerData([.. keys]);
        isWaitingForSaves = false;
        foreach (var record in receivedSaves ?? [])
            if (record.JsonData?.Trim() is null or NoMembers) record.JsonData = "";
        // Use either all records or none. One that can't be read was saved by a newer version of the game: it replaces nothing, and isn't overwritten.
        return keys.TrueForAll(key => receivedSaves?.Exists(record => record.dataKey == key && IsRecordUsable(record)) == true) ? receivedSaves : null;
    }

    static bool IsRecordUsable(GameDataRecord record) => DataManagerPool.Instance.FindSyncedManager(record.dataKey) is not { } manager
        || (string.IsNullOrWhiteSpace(record.JsonData) ? !manager.HasFile : manager.IsValidRecord(record.JsonData));

    /// <summary>
    /// Whether the local saves replace those of another device, which have a higher version on the game servers. They do if they were changed, too, and
    /// contain more progress.
    /// </summary>
    bool IsLocalGameAhead(SaveVersions game, List<GameDataRecord> serverSaves)
    {
        if (!game.HasChanges) return false;
        // Only the running game can read its progress. If one of its files is missing, the servers' saves are the complete ones.
        if (game != user.RunningGame || !serverSaves.TrueForAll(record => game.HasSave(record.dataKey))) return false;
        return GetProgress(key => GetText(game, key)).CompareTo(GetProgress(serverSaves)) > 0;
    }

    static (int, double) GetProgress(List<GameDataRecord> records) => GetProgress(key => records.Find(record => record.dataKey == key)?.JsonData);

    /// <summary>Returns the level and the wealth in the saves of the running game.</summary>
    static (int, double) GetProgress(Func<string, string?> getText) =>
        DataManagerPool.Instance.SyncedManagers.Select(manager => manager.GetProgress(getText)).DefaultIfEmpty().Max();

    static void ReplaceSaves(SaveVersions game, List<GameDataRecord> serverSaves) => SafeFile.TryRunTransaction(() =>
    {
        var left = serverSaves.Count;
        foreach (var record in serverSaves)
        {
            DataManagerPool.Instance.OnReceiveServerData(record.dataKey, record.JsonData);
            game.MarkDownloaded(record.dataKey, isStored: DataManagerPool.Instance.FindSyncedManager(record.dataKey) is not { HasFailedSave: true });
            CLog.Log("收到游戏数据：,还剩" + --left);
        }
        game.WriteFiles();
    });

    void UploadChanges(SaveVersions game, bool isForced)
    {
        List<string> keys = [.. isForced ? game.Keys : game.KeysToUpload];
        if (keys.Count == 0) return;
        if (isForced) CLog.Warning("GameData:触发老用户数据绑定,强制上传本地数据");
        GameDataSyncReport.ReportLoginSynDataNeedUploadData(keys);
        if (IsUseOldDataUpload && game == user.RunningGame && AppUserManager.Instance?.LoginProcedure is { IsLogining: true })
            DataManagerPool.Instance.UploadDataForKeys(keys);
        else
            foreach (var key in keys) QueueUpload(game, key);
    }

    void QueueUpload(SaveVersions game, string key)
    {
        CLog.GameModelLog($"Login:需要上传数据[{key}]");
        if (GetText(game, key) is { Length: > 0 } text) HttpManager.Instance.QueuePlayerDataUpload(key, text);
    }

    /// <summary>Returns the text of the last save. In the running game it may be newer than the file, because the disk is full.</summary>
    string GetText(SaveVersions game, string key) =>
        game == user.RunningGame && DataManagerPool.Instance.FindSyncedManager(key) is { } manager ? manager.LatestText : game.ReadText(key);

    // Called by the data managers, the transmitter, and the replies of the game servers

    SaveVersions? FindGame(string key) => user.Games.FirstOrDefault(game => game.Contains(key));

    /// <summary>Whether the game of a save is based on the one on the game servers, so that it may replace it.</summary>
    internal bool MayUpload(string key) => FindGame(key) is { MayUpload: true };

    /// <summary>Raises the local version of a record after it was saved. <paramref name="isStored"/>: whether its file could be written.</summary>
    public void AddGameVer(string dataKey, bool isStored = true)
    {
        if (string.IsNullOrEmpty(dataKey)) CLog.Error("GameData:AddGameVer时，DataKey为空");
        else user.RunningGame.CountSave(dataKey, isStored);
    }

    /// <summary>Adds the running game's version files to its files that couldn't be saved and wait for free space.</summary>
    internal void AddVersionFiles(Dictionary<string, byte[]> unsavedFiles) => user.RunningGame.AddVersionFiles(unsavedFiles);

    /// <summary>Removes the saves that may not be uploaded any more. Returns false if none is left.</summary>
    internal bool TryBeginUpload(Dictionary<string, string> table)
    {
        foreach (var key in table.Keys.Where(key => FindGame(key) is { MayUpload: false }).ToArray()) table.Remove(key);
        foreach (var (key, text) in table) FindGame(key)?.MarkSent(key, text);
        unconfirmedKeys.UnionWith(table.Keys);
        return table.Count > 0;
    }

    public void RequestGameData(string[] dataKeys) => HttpManager.Instance.RequestPlayerData(dataKeys);

    public void OnServerVersionsReceived(Dictionary<string, int> versions)
    {
        if (!IsIgnoringReplies()) receivedVersions = versions;
    }

    public void OnGameDataReceived(List<GameDataRecord> records)
    {
        if (IsIgnoringReplies()) return;
        if (isWaitingForSaves) receivedSaves = records;
        else
            foreach (var record in records)
                if (IsRecordUsable(record)) DataManagerPool.Instance.OnReceiveServerData(record.dataKey, record.JsonData);
                else CLog.Error($"服务器数据[{record.dataKey}]格式错误");
    }

    public void OnDataUploaded(Dictionary<string, int> versions)
    {
        if (IsIgnoringReplies()) return;
        unconfirmedKeys.ExceptWith(versions.Keys);
        foreach (var game in user.Games.Where(game => versions.Keys.Any(game.Contains)).ToArray())
        {
            foreach (var (key, version) in versions)
            {
                if (!game.Contains(key)) continue;
                CLog.GameModelLog("GameData:数据上传成功" + key);
                game.MarkUploaded(key, version);
                CLog.GameModelLog("GameData:剩余同步数据个数" + game.ChangedKeys.Count());
            }
            game.WriteFilesAfterUpload();
            // Saves that were made during the upload.
            foreach (var key in game.ChangedKeys) QueueUpload(game, key);
        }
    }
}
