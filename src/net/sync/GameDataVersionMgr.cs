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
/// Synchronises the local saves with the game servers. A file in the user's folder contains the version of each save;
/// at a login the save with the higher version replaces the other one.
/// </summary>
public sealed class GameDataVersionMgr
{
    internal const string FileName = "GameDataVer";
    const string SharedFileName = "Shared" + FileName, NoMembers = "{}";

    static GameDataVersionMgr? instance;

    static GameDataVersionMgr() => App.Exited += () => (instance, IsUseOldDataUpload) = (null, true);

    public static GameDataVersionMgr Instance => instance ??= new();

    /// <summary>Whether a login uploads the records in memory. Otherwise it uploads the local files.</summary>
    public static bool IsUseOldDataUpload = true;

    readonly Dictionary<string, int> localVersions = [], serverVersions = [];
    /// <summary>The version of each record when its local save was last identical to the one on the game servers.</summary>
    readonly Dictionary<string, int> sharedVersions = [];
    readonly List<string> downloadKeys = [], uploadKeys = [];
    bool isSyncing, isFocusUpdate, isFocusUpload, isClosed;
    /// <summary>Whether records that another device has uploaded are being checked. They may only be overwritten after this check.</summary>
    bool isChecking;
    /// <summary>The folder from which the versions were loaded. It is kept, because a late reply must not write them to the folder of the next game.</summary>
    string folder = "";
    Action<string?>? ended;
    /// <summary>Called before the first upload of a sync that must not change the running game's records. Null in other syncs.</summary>
    Action? uploadsStarting;

    static IEnumerable<DataManagerBase> Managers => DataManagerPool.Instance.Models.Where(static manager => manager.AutoSyn);

    internal static string FormatUserId(long uid) => uid.ToString(CultureInfo.InvariantCulture);

    /// <summary>Loads the save versions of the user who was logged in last. Must run after the data managers have read this user's saves.</summary>
    internal void LoadLastUserVersions()
    {
        localVersions.Clear();
        if (GlobalData.LoginUserID is not { Length: > 0 } user) return;
        if (TryCopySavesToNewUser(user, isForced: false)) ReloadRecords();
        ReadVersions();
    }

    /// <summary>
    /// Compares the local saves with those of the user's account, and uploads or downloads the newer ones. At the end
    /// <paramref name="ended"/> is called with the reason for a failure, or with null.
    /// </summary>
    public void UserLogin(long uid, bool isFocusUpdate, bool isNewPlayer, Action<string?>? ended = null)
    {
        CloseSynData();
        isClosed = false;
        // Drop all queued uploads, because another device may have uploaded newer saves: the sync decides by the versions. Saves of the other game wait for its
        // next start, which compares their versions.
        HttpManager.Instance.LoginTransmitter?.CancelAllUploads();
        GameDataSyncReport.ReportLoginStartSynData(uid, isFocusUpdate, isNewPlayer);
        Log.Info($"GameData:开始数据同步：Uid={uid} IsNewPlayer={isNewPlayer} IsFocusUpdate={isFocusUpdate}");
        var (user, last) = (FormatUserId(uid), GlobalData.LoginUserID);
        if (user == last) Log.Info("GameData:和上次登陆ID一样 不用刷新内存数据");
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
        var isFocusUpload = GlobalData.IsSynLocalData == 0 && isNewPlayer;
        if (isFocusUpload)
        {
            GameDataSyncReport.ReportLoginFocusUpload();
            Log.Warning("GameData:强制上传数据");
        }

        GamePath.Instance.CreateUserFolder(user);
        var isOther = user != last || isFocusUpdate;
        var isStored = SafeFile.TryRunTransaction(() =>
        {
            isOther |= TryCopySavesToNewUser(user, isFocusUpload);
            GlobalData.LoginUserID = user;
            // If the program ends during the login, the next start must continue with these saves.
            UserDataPrefs.WriteFileIfChanged();
        });
        if (!isStored)
        {
            // The user's folder has no saves, so this user would start a new game. Continue with the last user's saves.
            GlobalData.LoginUserID = last;
            isClosed = true;
            ended?.Invoke("存储空间不足");
            return;
        }
        GamePath.Instance.ReshMineGameDataPath();
        if (isOther)
        {
            Log.Info("GameData:刷新一下内存数据");
            ReloadRecords();
        }
        ReadVersions();
        (this.isFocusUpdate, this.isFocusUpload, this.ended) = (isFocusUpdate, isFocusUpload, ended);
        StartListeningForErrors();
        HttpManager.Instance.RequestDataVersions();
    }

    /// <summary>
    /// Uploads the saves of a running game whose user has logged in late. Does nothing if the account has newer saves, because they would interrupt the game.
    /// Otherwise calls <paramref name="uploadsStarting"/> as soon as saves may be uploaded. <paramref name="ended"/> is called as in <see cref="UserLogin"/>.
    /// </summary>
    internal void UploadAfterLateLogin(long uid, Action uploadsStarting, Action<string?> ended)
    {
        CloseSynData();
        GameDataSyncReport.ReportLoginStartSynData(uid, isFocusUpdate: false, isNewPlayer: false);
        // The local files are uploaded, so they must be up to date.
        DataManagerPool.SaveAll();
        (isClosed, this.uploadsStarting, this.ended) = (false, uploadsStarting, ended);
        StartListeningForErrors();
        HttpManager.Instance.RequestDataVersions();
    }

    static void ReloadRecords()
    {
        foreach (var manager in Managers.ToArray()) manager.UpdataData(false);
    }

    /// <summary>
    /// Copies existing saves to the folder of a user who has none on this device. Returns true if it did. Prefers saves
    /// of the same account under another user ID, then those that were played without a login. The latter are copied
    /// only for the first user on this device, or if <paramref name="isForced"/> is true.
    /// </summary>
    static bool TryCopySavesToNewUser(string user, bool isForced)
    {
        var game = GamePath.Instance.MineGameDataBasePath;
        var folder = $"{game}{user}/";
        if (HasSaves(folder)) return false;
        var from = AccountLogin.Users.Select(other => $"{game}{other}/").FirstOrDefault(HasSaves, game);
        if (from == game && !isForced && Directory.Exists(game) && Directory.GetDirectories(game).Any(HasSaves)) return false;
        if (!HasSaves(from)) return false;
        // Don't copy the version files, nor records that belong to the device instead of a user.
        var devices = DataManagerPool.Instance.Models.Where(static manager => !manager.AutoSyn).Select(static manager => manager.DataKey);
        string[] others = [FileName, SharedFileName, .. devices];
        SafeFile.TryRunTransaction(() =>
        {
            foreach (var path in Directory.GetFiles(from, "*.txt"))
                if (!others.Contains(Path.GetFileNameWithoutExtension(path))) FileManager.Instance.CopyFile(path, folder + Path.GetFileName(path));
        });
        return true;

        static bool HasSaves(string folder) => Managers.Any(manager => File.Exists(Path.Combine(folder, manager.DataKey + ".txt")));
    }

    /// <summary>Stops a running sync, and ignores all replies until the next login.</summary>
    public void CloseSynData()
    {
        (isClosed, isSyncing, isChecking, isFocusUpdate, isFocusUpload, uploadsStarting, ended) = (true, false, false, false, false, null, null);
        downloadKeys.Clear();
        uploadKeys.Clear();
        StopListeningForErrors();
    }

    void StartListeningForErrors()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.HttpServerErrorCode, OnRequestFailed);
        MsgDispatcher.AddEventListener(GlobalEventType.HttpWebRequestError, OnRequestFailed);
    }

    void StopListeningForErrors()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.HttpServerErrorCode, OnRequestFailed);
        MsgDispatcher.RemoveEventListener(GlobalEventType.HttpWebRequestError, OnRequestFailed);
    }

    void OnRequestFailed(object?[]? args)
    {
        if (args.TryRead(out int protocol, 2)
            && (HttpProtocolType)protocol is HttpProtocolType.Version or HttpProtocolType.GetPlayerData or HttpProtocolType.UpLoadPlayerData)
            StopSync($"{args![0]}");
    }

    /// <summary>Stops the sync, and passes the reason to its caller. Null means that there was nothing to do.</summary>
    void StopSync(string? failure)
    {
        var callback = ended;
        CloseSynData();
        callback?.Invoke(failure);
    }

    bool IsIgnoringReplies()
    {
        if (isClosed) CLog.GameModelLog("数据同步模块被关闭");
        return isClosed;
    }

    // Local versions

    void ReadVersions()
    {
        folder = GamePath.Instance.MineGameDataPath;
        TryReadSaveVersions(SharedFileName, sharedVersions);
        if (!TryReadSaveVersions(FileName, localVersions)) CLog.Warning($"Login:用户[{GlobalData.LoginUserID}] 本地为拥有版本文件");
        foreach (var manager in Managers)
            // If a save's local file is missing, give it the lowest version, so that the next login downloads it.
            if (!localVersions.TryAdd(manager.DataKey, -1) && localVersions[manager.DataKey] >= 0 && !manager.HasFile)
                localVersions[manager.DataKey] = localVersions[manager.LeadingKey] = -1;
        SaveLocalVersions();
    }

    bool TryReadSaveVersions(string file, Dictionary<string, int> versions)
    {
        versions.Clear();
        var text = FileCryptoHelper.ReadEncryptedText($"{folder}{file}.txt");
        foreach (var record in PlainJson.TryRead<List<GameDataVersionRecord?>>(text, out var records) ? records : [])
            // If a key is listed twice, the lower version counts: a needless download is harmless, a wrong upload loses progress.
            if (record != null && DataManagerPool.Instance.FindSyncedManager(record.dataKey) != null)
                versions[record.dataKey] = Math.Min(record.versionNumber, versions.GetValueOrDefault(record.dataKey, int.MaxValue));
        return text.Length > 0;
    }

    /// <summary>Lowers the versions of all records in a folder by 1, because its saves were restored to the state before the last save.</summary>
    internal static void LowerVersions(string folder)
    {
        var path = $"{folder}{FileName}.txt";
        if (!PlainJson.TryRead<List<GameDataVersionRecord?>>(FileCryptoHelper.ReadEncryptedText(path), out var records)) return;
        foreach (var record in records) record?.versionNumber = Math.Max(-1, record.versionNumber - 1);
        FileCryptoHelper.SaveEncryptedText(path, PlainJson.ConvertToJson(records));
    }

    /// <summary>Writes the version file. Records whose last save failed get a lower version, so that the next login downloads them.</summary>
    void SaveLocalVersions() => WriteVersionFile(FileName, localVersions.ToDictionary(
        static version => version.Key,
        static version => version.Value - (DataManagerPool.Instance.FindSyncedManager(version.Key) is { HasFailedSave: true } ? 1 : 0)));

    void SaveLocalAndSharedVersions() => SafeFile.TryRunTransaction(() =>
    {
        SaveLocalVersions();
        WriteVersionFile(SharedFileName, sharedVersions);
    });

    void WriteVersionFile(string file, Dictionary<string, int> versions)
    {
        if (folder.Length > 0)
            FileCryptoHelper.SaveEncryptedText($"{folder}{file}.txt", PlainJson.ConvertToJson(versions
                .Select(static version => new GameDataVersionRecord { dataKey = version.Key, versionNumber = version.Value })));
    }

    /// <summary>Raises the local version of a record after it was saved.</summary>
    public void AddGameVer(string dataKey)
    {
        if (string.IsNullOrEmpty(dataKey))
        {
            CLog.Error("GameData:AddGameVer时，DataKey为空");
            return;
        }
        localVersions[dataKey] = GetLocalVersion(dataKey) + 1;
        SaveLocalVersions();
    }

    /// <summary>
    /// Raises the version of a record that was saved without a login. A record that was never synchronised keeps its version, because the account may have more
    /// progress.
    /// </summary>
    internal void RaiseOfflineVersion(string dataKey)
    {
        if (GetLocalVersion(dataKey) >= 0) AddGameVer(dataKey);
    }

    int GetLocalVersion(string dataKey) => localVersions.GetValueOrDefault(dataKey, -1);

    /// <summary>
    /// Stores the version of a record whose local save and copy on the game servers were identical. <paramref name="since"/>: the number of local
    /// saves since then.
    /// </summary>
    void SetSyncedVersion(string dataKey, int version, int since = 0)
    {
        if (localVersions.ContainsKey(dataKey)) (localVersions[dataKey], sharedVersions[dataKey]) = (version + since, version);
    }

    // Replies of the game servers

    public void RequestGameData(string[] dataKeys) => HttpManager.Instance.RequestPlayerData(dataKeys);

    public void OnServerVersionsReceived(Dictionary<string, int> versions)
    {
        if (IsIgnoringReplies()) return;
        serverVersions.Clear();
        foreach (var (key, version) in versions) serverVersions.Add(key, version);
        BuildTransferLists();
        if (uploadsStarting != null && downloadKeys.Count > 0)
        {
            Log.Warning("GameData:服务器存档较新，下次启动时同步");
            StopSync(failure: null);
            return;
        }
        string[] foreign = [.. uploadKeys.Where(key => serverVersions.TryGetValue(key, out var there) && sharedVersions.GetValueOrDefault(key, -1) != there)];
        isChecking = foreign.Length > 0;
        if (isChecking) RequestGameData(foreign);
        else StartTransfers();
    }

    void BuildTransferLists()
    {
        downloadKeys.Clear();
        uploadKeys.Clear();
        if (isFocusUpdate) downloadKeys.AddRange(serverVersions.Keys);
        if (isFocusUpload)
            foreach (var key in localVersions.Keys)
            {
                CLog.Warning("GameData:触发老用户数据绑定,强制上传本地数据");
                uploadKeys.Add(key);
            }
        downloadKeys.AddRange(serverVersions.Keys.Where(key => CompareVersionWithServer(key) < 0));
        uploadKeys.AddRange(localVersions.Keys.Where(key => CompareVersionWithServer(key) > 0 && !(isFocusUpdate && serverVersions.ContainsKey(key))));
    }

    /// <summary>
    /// Returns a positive number if the local record is newer than the game servers' record, a negative one if it is older, else 0.
    /// Records that share a <see cref="DataManagerBase.LeadingKey"/> get the same result, because they must fit together: the leading
    /// record decides. If its versions are equal, all are downloaded as soon as one of them is older here.
    /// </summary>
    int CompareVersionWithServer(string key)
    {
        if (!serverVersions.ContainsKey(key)) return 1;
        var leading = GetLeadingKey(key);
        if (CompareVersionIgnoringGroup(leading) is not 0 and var decided) return decided;
        string[] together = [.. serverVersions.Keys.Where(other => GetLeadingKey(other) == leading)];
        if (together.Any(other => CompareVersionIgnoringGroup(other) < 0)) return -1;
        if (together.Any(other => CompareVersionIgnoringGroup(other) > 0)) return 1;
        // The versions are equal, but another device has uploaded its record since the last sync: the record on the game servers wins.
        return together.Any(other => sharedVersions.TryGetValue(other, out var shared) && shared != serverVersions[other]) ? -1 : 0;
    }

    static string GetLeadingKey(string key) => DataManagerPool.Instance.FindSyncedManager(key)?.LeadingKey ?? key;

    int CompareVersionIgnoringGroup(string key) => serverVersions.TryGetValue(key, out var there) ? GetLocalVersion(key).CompareTo(there) : 0;

    void StartTransfers()
    {
        isSyncing = true;
        // While a game is running, UploadDataForKeys would skip the records that haven't changed since their last save.
        var usesFiles = !IsUseOldDataUpload || uploadsStarting != null;
        uploadsStarting?.Invoke();
        uploadsStarting = null;
        EndSyncIfComplete();
        if (downloadKeys.Count > 0)
        {
            foreach (var key in downloadKeys) CLog.Log("需要下载的数据：" + key);
            GameDataSyncReport.ReportLoginSynDataNeedUpdateData(downloadKeys);
            RequestGameData([.. downloadKeys]);
        }
        if (uploadKeys.Count == 0) return;
        // Raise the versions to at least 0, so that RaiseOfflineVersion counts later saves even if the reply to this upload is lost.
        foreach (var key in uploadKeys) localVersions[key] = Math.Max(0, localVersions[key]);
        SaveLocalVersions();
        GameDataSyncReport.ReportLoginSynDataNeedUploadData(uploadKeys);
        if (!usesFiles) DataManagerPool.Instance.UploadDataForKeys([.. uploadKeys]);
        else
            foreach (var key in uploadKeys)
            {
                if (DataManagerPool.Instance.FindSyncedManager(key) == null) continue;
                CLog.GameModelLog($"Login:需要上传数据[{key}]");
                HttpManager.Instance.QueuePlayerDataUpload(key, FileCryptoHelper.ReadLocalDataFile(key, autoSyn: true));
            }
    }

    public void OnGameDataReceived(List<GameDataRecord> records)
    {
        if (IsIgnoringReplies()) return;
        foreach (var record in records)
            if (record.JsonData?.Trim() == NoMembers) record.JsonData = "";
        // A newer version of the game may have saved the unreadable record. So it neither replaces the local record nor is it overwritten.
        if (records.Find(record => !IsRecordUsable(record)) is { } broken)
        {
            var reason = $"服务器数据[{broken.dataKey}]格式错误";
            if (isSyncing || isChecking) StopSync(reason);
            else CLog.Error(reason);
            return;
        }
        if (isChecking)
        {
            isChecking = false;
            StartTransfers();
            return;
        }
        // Apply either all records or none: a mixture, such as the downloaded level with the local fighters, would be no valid game.
        if (isSyncing && downloadKeys.Find(key => !records.Exists(record => record.dataKey == key)) is { } missing)
        {
            StopSync($"服务器数据[{missing}]缺失");
            return;
        }
        SafeFile.TryRunTransaction(() =>
        {
            foreach (var record in records) ApplyServerRecord(record);
            if (isSyncing) SaveLocalAndSharedVersions();
        });
        if (isSyncing) EndSyncIfComplete();
    }

    /// <summary>
    /// Whether a record from the game servers can be used. An empty record means a new game: it is usable while we check what an upload would overwrite, or if
    /// there is no local save that it would replace.
    /// </summary>
    bool IsRecordUsable(GameDataRecord record) => DataManagerPool.Instance.FindSyncedManager(record.dataKey) is not { } manager
        || (string.IsNullOrWhiteSpace(record.JsonData) ? isChecking || !manager.HasFile : manager.IsValidRecord(record.JsonData));

    void ApplyServerRecord(GameDataRecord record)
    {
        DataManagerPool.Instance.OnReceiveServerData(record.dataKey, record.JsonData);
        if (!isSyncing) return;
        while (downloadKeys.Remove(record.dataKey)) CLog.Log("收到游戏数据：,还剩" + downloadKeys.Count);
        if (record.versionNumber == -1) CLog.Warning($"GameData:数据[{record.dataKey}]版本号异常[{record.versionNumber}]");
        else SetSyncedVersion(record.dataKey, record.versionNumber);
    }

    public void OnDataUploaded(Dictionary<string, int> versions)
    {
        if (IsIgnoringReplies()) return;
        foreach (var (key, version) in versions)
        {
            // The game servers count one version per upload, even for several saves. If a newer save still waits for its upload, it is one version ahead.
            SetSyncedVersion(key, version, since: HttpManager.Instance.LoginTransmitter?.HasPendingUpload(key) == true ? 1 : 0);
            if (!isSyncing) continue;
            CLog.GameModelLog("GameData:数据上传成功" + key);
            uploadKeys.RemoveAll(other => other == key);
            CLog.GameModelLog("GameData:剩余同步数据个数" + uploadKeys.Count);
        }
        if (isSyncing) EndSyncIfComplete();
        else SaveLocalAndSharedVersions();
    }

    void EndSyncIfComplete()
    {
        if (downloadKeys.Count + uploadKeys.Count > 0) return;
        if (isFocusUpload)
        {
            Log.Info("Login:账号数据同步 强制上传数据完成，把本地数据标识成无法再次绑定");
            GlobalData.IsSynLocalData = 1;
        }
        GameDataSyncReport.ReportLoginSynDataActionSucess();
        isSyncing = false;
        SaveLocalAndSharedVersions();
        StopListeningForErrors();
        Log.Info("Login:同步数据完成");
        MsgDispatcher.SendMessage(GlobalEventType.LoginSynDataOver);
        var callback = ended;
        ended = null;
        callback?.Invoke(null);
    }
}
