using System.Globalization;

namespace GameFramework;

/// <summary>How often the record of a key has changed; -1 while it has never been in step with the servers.</summary>
public class GameDataVersionRecord
{
    public string dataKey = "";
    public int versionNumber = -1;
}

/// <summary>A record that came from the game servers.</summary>
public class GameDataRecord
{
    public string dataKey = "", JsonData = "";
    public int versionNumber;
}

/// <summary>
/// Keeps the saves here and on the game servers in step. Beside a user's saves lies how often each has changed;
/// at a login the higher number wins.
/// </summary>
public sealed class GameDataVersionMgr
{
    internal const string FileName = "GameDataVer";
    const string SharedFileName = "Shared" + FileName, NoMembers = "{}";

    static GameDataVersionMgr? instance;

    static GameDataVersionMgr() => App.Exited += () => (instance, IsUseOldDataUpload) = (null, true);

    public static GameDataVersionMgr Instance => instance ??= new();

    /// <summary>Uploads what the managers hold; else what their files do.</summary>
    public static bool IsUseOldDataUpload = true;

    readonly Dictionary<string, int> localVersions = [], serverVersions = [];
    /// <summary>Those of the servers when a record was last the same there and here.</summary>
    readonly Dictionary<string, int> sharedVersions = [];
    readonly List<string> downloadKeys = [], uploadKeys = [];
    bool isSyncing, isFocusUpdate, isFocusUpload, isClosed;
    /// <summary>What is to be replaced on the servers comes from elsewhere, and is looked at first.</summary>
    bool isChecking;
    /// <summary>Of the user whose versions these are: an answer may come when the next game has begun to load.</summary>
    string folder = "";
    Action<string?>? ended;

    static IEnumerable<DataManagerBase> Managers => DataManagerPool.Instance.Models.Where(static manager => manager.AutoSyn);

    internal static string TextOf(long uid) => uid.ToString(CultureInfo.InvariantCulture);

    /// <summary>A game's managers have read their saves. Whoever was logged in last goes on here, with or without a connection.</summary>
    internal void Open()
    {
        localVersions.Clear();
        if (GlobalData.LoginUserID is not { Length: > 0 } user) return;
        if (AdoptOfflineSaves(user, isForced: false)) Reload();
        ReadVersions();
    }

    /// <summary>
    /// Compares the saves here with those of the user's account and moves the newer ones. In the end the callback
    /// hears what went wrong, if anything did.
    /// </summary>
    public void UserLogin(long uid, bool isFocusUpdate, bool isNewPlayer, Action<string?>? ended = null)
    {
        CloseSynData();
        isClosed = false;
        // From here on the versions say what is uploaded.
        foreach (var manager in Managers) HttpManager.Instance.LoginTransmitter?.ForgetUpload(manager.DataKey);
        GameDataSyncReport.ReportLoginStartSynData(uid, isFocusUpdate, isNewPlayer);
        Log.Info($"GameData:开始数据同步：Uid={uid} IsNewPlayer={isNewPlayer} IsFocusUpdate={isFocusUpdate}");
        var (user, last) = (TextOf(uid), GlobalData.LoginUserID);
        if (user == last) Log.Info("GameData:和上次登陆ID一样 不用刷新内存数据");
        else
        {
            HttpManager.Instance.LoginTransmitter?.ForgetUploads();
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
        var isStored = SafeFile.RunTransaction(() =>
        {
            isOther |= AdoptOfflineSaves(user, isFocusUpload);
            GlobalData.LoginUserID = user;
            // Whoever is stopped in the middle of the login goes on with these saves.
            UserDataPrefs.Store();
        });
        if (!isStored)
        {
            // Without the saves that belong to it the user's folder would begin a new game.
            GlobalData.LoginUserID = last;
            isClosed = true;
            ended?.Invoke("存储空间不足");
            return;
        }
        GamePath.Instance.ReshMineGameDataPath();
        if (isOther)
        {
            Log.Info("GameData:刷新一下内存数据");
            Reload();
        }
        ReadVersions();
        (this.isFocusUpdate, this.isFocusUpload, this.ended) = (isFocusUpdate, isFocusUpload, ended);
        MsgDispatcher.AddEventListener(GlobalEventType.HttpServerErrorCode, OnRequestFailed);
        MsgDispatcher.AddEventListener(GlobalEventType.HttpWebRequestError, OnRequestFailed);
        HttpManager.Instance.RequestDataVersions();
    }

    static void Reload()
    {
        foreach (var manager in Managers.ToArray()) manager.UpdataData(false);
    }

    /// <summary>
    /// A user without saves here goes on with those that the account had under another number. What was played before
    /// anybody was logged in stays in the game's own folder: the first user here goes on with it, and so does a new
    /// account while it belongs to none.
    /// </summary>
    static bool AdoptOfflineSaves(string user, bool isForced)
    {
        var game = GamePath.Instance.MineGameDataBasePath;
        var folder = $"{game}{user}/";
        if (HasSaves(folder)) return false;
        var from = AccountLogin.Users.Select(other => $"{game}{other}/").FirstOrDefault(HasSaves, game);
        if (from == game && !isForced && Directory.Exists(game) && Directory.GetDirectories(game).Any(HasSaves)) return false;
        if (!HasSaves(from)) return false;
        // All but the versions, and what belongs to the device.
        var devices = DataManagerPool.Instance.Models.Where(static manager => !manager.AutoSyn).Select(static manager => manager.DataKey);
        string[] others = [FileName, SharedFileName, .. devices];
        SafeFile.RunTransaction(() =>
        {
            foreach (var path in Directory.GetFiles(from, "*.txt"))
                if (!others.Contains(Path.GetFileNameWithoutExtension(path))) FileManager.Instance.CopyFile(path, folder + Path.GetFileName(path));
        });
        return true;

        static bool HasSaves(string folder) => Managers.Any(manager => File.Exists(Path.Combine(folder, manager.DataKey + ".txt")));
    }

    /// <summary>Ends a sync, and hears no answers until the next login.</summary>
    public void CloseSynData()
    {
        (isClosed, isSyncing, isChecking, isFocusUpdate, isFocusUpload, ended) = (true, false, false, false, false, null);
        downloadKeys.Clear();
        uploadKeys.Clear();
        StopListening();
    }

    void StopListening()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.HttpServerErrorCode, OnRequestFailed);
        MsgDispatcher.RemoveEventListener(GlobalEventType.HttpWebRequestError, OnRequestFailed);
    }

    void OnRequestFailed(object?[]? args)
    {
        if (args is [var reason, _, (int)HttpProtocolType.Version or (int)HttpProtocolType.GetPlayerData or (int)HttpProtocolType.UpLoadPlayerData])
            Fail($"{reason}");
    }

    void Fail(string reason)
    {
        var told = ended;
        CloseSynData();
        told?.Invoke(reason);
    }

    bool IsDeaf()
    {
        if (isClosed) CLog.GameModelLog("数据同步模块被关闭");
        return isClosed;
    }

    // The versions here.

    void ReadVersions()
    {
        folder = GamePath.Instance.MineGameDataPath;
        Read(SharedFileName, sharedVersions);
        if (!Read(FileName, localVersions)) CLog.Warning($"Login:用户[{GlobalData.LoginUserID}] 本地为拥有版本文件");
        foreach (var manager in Managers)
            // A save that got lost is older than any.
            if (!localVersions.TryAdd(manager.DataKey, -1) && localVersions[manager.DataKey] >= 0 && !manager.HasFile)
                localVersions[manager.DataKey] = localVersions[manager.LeadingKey] = -1;
        SaveVersions();
    }

    bool Read(string file, Dictionary<string, int> versions)
    {
        versions.Clear();
        var text = FileCryptoHelper.ReadEncryptedText($"{folder}{file}.txt");
        foreach (var record in PlainJson.TryRead<List<GameDataVersionRecord?>>(text, out var records) ? records : [])
            // Of two the lower one: what the servers' record replaces stays here, the other way round it doesn't.
            if (record != null && DataManagerPool.Instance.FindSynced(record.dataKey) != null)
                versions[record.dataKey] = Math.Min(record.versionNumber, versions.GetValueOrDefault(record.dataKey, int.MaxValue));
        return text.Length > 0;
    }

    /// <summary>The saves in a folder are again what they were before the last one.</summary>
    internal static void GoBack(string folder)
    {
        var path = $"{folder}{FileName}.txt";
        if (!PlainJson.TryRead<List<GameDataVersionRecord?>>(FileCryptoHelper.ReadEncryptedText(path), out var records)) return;
        foreach (var record in records) record?.versionNumber = Math.Max(-1, record.versionNumber - 1);
        FileCryptoHelper.SaveEncryptedText(path, PlainJson.Write(records));
    }

    /// <summary>Where a full disk has kept the last save from its file, the servers' is the newer one.</summary>
    void SaveVersions() => Save(FileName, localVersions.ToDictionary(
        static version => version.Key, static version => version.Value - (DataManagerPool.Instance.FindSynced(version.Key) is { IsBehind: true } ? 1 : 0)));

    void SaveAllVersions() => SafeFile.RunTransaction(() =>
    {
        SaveVersions();
        Save(SharedFileName, sharedVersions);
    });

    void Save(string file, Dictionary<string, int> versions)
    {
        if (folder.Length > 0)
            FileCryptoHelper.SaveEncryptedText($"{folder}{file}.txt", PlainJson.Write(versions
                .Select(static version => new GameDataVersionRecord { dataKey = version.Key, versionNumber = version.Value })));
    }

    /// <summary>A record was saved here.</summary>
    public void AddGameVer(string dataKey)
    {
        if (string.IsNullOrEmpty(dataKey))
        {
            CLog.Error("GameData:AddGameVer时，DataKey为空");
            return;
        }
        localVersions[dataKey] = VersionOf(dataKey) + 1;
        SaveVersions();
    }

    /// <summary>The same without the servers. What was never in step with them doesn't count: the account may have more.</summary>
    internal void AddOfflineVersion(string dataKey)
    {
        if (VersionOf(dataKey) >= 0) AddGameVer(dataKey);
    }

    int VersionOf(string dataKey) => localVersions.GetValueOrDefault(dataKey, -1);

    /// <summary>The record is the same here and there, but for what has been saved since.</summary>
    void Share(string dataKey, int version, int since = 0)
    {
        if (localVersions.ContainsKey(dataKey)) (localVersions[dataKey], sharedVersions[dataKey]) = (version + since, version);
    }

    // The answers of the servers.

    public void RequestGameData(string[] dataKeys) => HttpManager.Instance.RequestPlayerData(dataKeys);

    public void OnServerVersionsReceived(Dictionary<string, int> versions)
    {
        if (IsDeaf()) return;
        serverVersions.Clear();
        foreach (var (key, version) in versions) serverVersions.Add(key, version);
        BuildLists();
        string[] foreign = [.. uploadKeys.Where(key => serverVersions.TryGetValue(key, out var there) && sharedVersions.GetValueOrDefault(key, -1) != there)];
        isChecking = foreign.Length > 0;
        if (isChecking) RequestGameData(foreign);
        else StartTransfers();
    }

    void BuildLists()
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
        downloadKeys.AddRange(serverVersions.Keys.Where(key => Compare(key) < 0));
        uploadKeys.AddRange(localVersions.Keys.Where(key => Compare(key) > 0 && !(isFocusUpdate && serverVersions.ContainsKey(key))));
    }

    /// <summary>
    /// Above 0 when the record here is the newer one. Records that belong together go the same way: as the leading
    /// one says, or else down as soon as one of them is older here.
    /// </summary>
    int Compare(string key)
    {
        if (!serverVersions.ContainsKey(key)) return 1;
        var leading = LeadingKey(key);
        if (CompareAlone(leading) is not 0 and var decided) return decided;
        string[] together = [.. serverVersions.Keys.Where(other => LeadingKey(other) == leading)];
        if (together.Any(other => CompareAlone(other) < 0)) return -1;
        if (together.Any(other => CompareAlone(other) > 0)) return 1;
        // Changed as often here as elsewhere: what everybody else has holds.
        return together.Any(other => sharedVersions.TryGetValue(other, out var shared) && shared != serverVersions[other]) ? -1 : 0;
    }

    static string LeadingKey(string key) => DataManagerPool.Instance.FindSynced(key)?.LeadingKey ?? key;

    int CompareAlone(string key) => serverVersions.TryGetValue(key, out var there) ? VersionOf(key).CompareTo(there) : 0;

    void StartTransfers()
    {
        isSyncing = true;
        CheckEnd();
        if (downloadKeys.Count > 0)
        {
            foreach (var key in downloadKeys) CLog.Log("需要下载的数据：" + key);
            GameDataSyncReport.ReportLoginSynDataNeedUpdateData(downloadKeys);
            RequestGameData([.. downloadKeys]);
        }
        if (uploadKeys.Count == 0) return;
        // Should the answer get lost, what is played from now on is newer all the same.
        foreach (var key in uploadKeys) localVersions[key] = Math.Max(0, localVersions[key]);
        SaveVersions();
        GameDataSyncReport.ReportLoginSynDataNeedUploadData(uploadKeys);
        if (IsUseOldDataUpload) DataManagerPool.Instance.UploadDataForKeys([.. uploadKeys]);
        else
            foreach (var key in uploadKeys)
            {
                if (DataManagerPool.Instance.FindSynced(key) == null) continue;
                CLog.GameModelLog($"Login:需要上传数据[{key}]");
                HttpManager.Instance.QueuePlayerDataUpload(key, FileCryptoHelper.ReadLocalDataFile(key, autoSyn: true));
            }
    }

    public void OnGameDataReceived(List<GameDataRecord> records)
    {
        if (IsDeaf()) return;
        foreach (var record in records)
            if (record.JsonData?.Trim() == NoMembers) record.JsonData = "";
        // A newer version of the game may have saved it: it neither replaces anything here nor is replaced there.
        if (records.Find(record => !IsSound(record)) is { } broken)
        {
            var reason = $"服务器数据[{broken.dataKey}]格式错误";
            if (isSyncing || isChecking) Fail(reason);
            else CLog.Error(reason);
            return;
        }
        if (isChecking)
        {
            isChecking = false;
            StartTransfers();
            return;
        }
        // A level from there with the fighters from here would be neither's game.
        if (isSyncing && downloadKeys.Find(key => !records.Exists(record => record.dataKey == key)) is { } missing)
        {
            Fail($"服务器数据[{missing}]缺失");
            return;
        }
        SafeFile.RunTransaction(() =>
        {
            foreach (var record in records) Apply(record);
            if (isSyncing) SaveAllVersions();
        });
        if (isSyncing) CheckEnd();
    }

    /// <summary>An empty one is a new game. It may be replaced, but never takes the place of what was played here.</summary>
    bool IsSound(GameDataRecord record) => DataManagerPool.Instance.FindSynced(record.dataKey) is not { } manager
        || (string.IsNullOrWhiteSpace(record.JsonData) ? isChecking || !manager.HasFile : manager.CanRead(record.JsonData));

    void Apply(GameDataRecord record)
    {
        DataManagerPool.Instance.OnReceiveServerData(record.dataKey, record.JsonData);
        if (!isSyncing) return;
        while (downloadKeys.Remove(record.dataKey)) CLog.Log("收到游戏数据：,还剩" + downloadKeys.Count);
        if (record.versionNumber == -1) CLog.Warning($"GameData:数据[{record.dataKey}]版本号异常[{record.versionNumber}]");
        else Share(record.dataKey, record.versionNumber);
    }

    public void OnDataUploaded(Dictionary<string, int> versions)
    {
        if (IsDeaf()) return;
        foreach (var (key, version) in versions)
        {
            // Several saves may have left together: here they count like there. One that still waits is newer.
            Share(key, version, since: HttpManager.Instance.LoginTransmitter?.HasUpload(key) == true ? 1 : 0);
            if (!isSyncing) continue;
            CLog.GameModelLog("GameData:数据上传成功" + key);
            uploadKeys.RemoveAll(other => other == key);
            CLog.GameModelLog("GameData:剩余同步数据个数" + uploadKeys.Count);
        }
        if (isSyncing) CheckEnd();
        else SaveAllVersions();
    }

    void CheckEnd()
    {
        if (downloadKeys.Count + uploadKeys.Count > 0) return;
        if (isFocusUpload)
        {
            Log.Info("Login:账号数据同步 强制上传数据完成，把本地数据标识成无法再次绑定");
            GlobalData.IsSynLocalData = 1;
        }
        GameDataSyncReport.ReportLoginSynDataActionSucess();
        isSyncing = false;
        SaveAllVersions();
        StopListening();
        Log.Info("Login:同步数据完成");
        MsgDispatcher.SendMessage(GlobalEventType.LoginSynDataOver);
        var told = ended;
        ended = null;
        told?.Invoke(null);
    }
}
