using System.Reflection;

namespace GameFramework;

/// <summary>Creates, saves and releases the data managers of the running game. Each class of data managers has one instance.</summary>
public sealed class DataManagerPool
{
    static DataManagerPool? instance;

    Dictionary<Type, DataManagerBase>? models;

    static DataManagerPool()
    {
        App.Exited += static () => (instance, IsGlobalStorageDisabled, isDeleted) = (null, false, false);
        UnsavedFiles.Retrying += static () =>
        {
            if (!IsGlobalStorageDisabled) SaveAll();
        };
    }

    public static DataManagerPool Instance => instance ??= new();

    /// <summary>Whether nothing is saved at the moment. True during a login and after a logout.</summary>
    public static bool IsGlobalStorageDisabled { get; private set; }

    /// <summary>Whether the player's files were deleted after a logout. The last save of a game must not create them again.</summary>
    static bool isDeleted;

    /// <summary>Whether <see cref="OnInit"/> creates the data managers. False in the fast start, which runs without them.</summary>
    public bool IsCreateManagers { get; set; } = true;

    /// <summary>All data managers, in the order of their registration.</summary>
    public IEnumerable<DataManagerBase> Models => models?.Values ?? Enumerable.Empty<DataManagerBase>();

    public static void SetGlobalStorageDisabled(bool disabled)
    {
        isDeleted &= disabled;
        IsGlobalStorageDisabled = disabled;
        Log.Warning(disabled ? "禁用数据全局存储" : "激活数据全局存储");
    }

    internal void DisableSavingAfterDeletion()
    {
        SetGlobalStorageDisabled(true);
        isDeleted = true;
        foreach (var manager in Models) manager.ForceNextSave();
    }

    /// <summary>Creates the data managers whose <see cref="ModelRegister"/> names the running game.</summary>
    public void OnInit()
    {
        (IsGlobalStorageDisabled, isDeleted) = (false, false);
        models = [];
        if (IsCreateManagers)
            foreach (var type in RegisteredManagers.Keys) AddModel((DataManagerBase)Activator.CreateInstance(type)!, true);
        CLog.GameModelLog("初始化DataManagerPool完成");
    }

    /// <summary>The classes of the running game's data managers, with their <see cref="ModelRegister"/> attributes.</summary>
    internal static Dictionary<Type, ModelRegister> RegisteredManagers =>
        Utility.AssemblyUtility.GameTypes.Where(static type => type.IsSubclassOf(typeof(DataManagerBase)))
            .Select(static type => (Type: type, Mark: type.GetCustomAttribute<ModelRegister>()))
            .Where(static one => one.Mark?.GameName == AppSetting.MineGameName).ToDictionary(static one => one.Type, static one => one.Mark!);

    public T? GetModel<T>() where T : DataManagerBase => (T?)GetModel(typeof(T));

    public DataManagerBase? GetModel(Type? type)
    {
        if (type == null)
        {
            CLog.Error("类型为null");
            return null;
        }
        if (models?.GetValueOrDefault(type) is { } model) return model;
        CLog.Warning($"未找到[{type.FullName}]数据管理器");
        return null;
    }

    public T AddModel<T>(T manager, bool init) where T : DataManagerBase
    {
        models ??= [];
        var type = manager.GetType();
        if (models.ContainsKey(type))
        {
            CLog.Error("已添加过数据管理器:" + manager);
            return manager;
        }
        if (type.GetCustomAttribute<ModelRegister>() is { } mark) manager.ApplyRegisterAttribute(mark);
        // Add the manager only after OnInit has succeeded. Otherwise it would overwrite the file that it couldn't read with default values.
        if (init) manager.OnInit();
        models.Add(type, manager);
        return manager;
    }

    /// <summary>Saves the settings and all records in one transaction, so that they always fit together.</summary>
    public static void SaveAll() => SafeFile.TryRunTransaction(static () =>
    {
        UserDataPrefs.OnSave();
        Instance.SaveData();
    });

    public void SaveData()
    {
        if (IsGlobalStorageDisabled)
        {
            CLog.Warning("数据存储功能被禁用了");
            return;
        }
        SafeFile.TryRunTransaction(() =>
        {
            foreach (var manager in Models.ToArray())
                try { manager.OnSave(); }
                catch (Exception failure) { Log.Error($"保存数据[{manager.DataKey}]时发生异常={failure}"); }
        });
    }

    /// <summary>Saves for the last time, even during a login, and releases all data managers.</summary>
    public void OnRelease()
    {
        IsGlobalStorageDisabled = false;
        if (!isDeleted)
        {
            SaveData();
            KeepFailedSaves();
        }
        isDeleted = false;
        foreach (var manager in Models) SafeCall.Run(manager.OnRelease);
        models = [];
    }

    /// <summary>Saves all records later, and together, if one of them couldn't be saved now, for example because the disk is full.</summary>
    void KeepFailedSaves()
    {
        if (!Models.Any(static manager => manager.HasFailedSave)) return;
        var files = Models.Where(static manager => manager.LatestText.Length > 0).ToDictionary(
            static manager => FileCryptoHelper.GetLocalDataPath(manager.DataKey, manager.AutoSyn),
            static manager => FileCryptoHelper.EncryptLocalText(manager.LatestText));
        GameDataVersionMgr.Instance.AddVersionFiles(files);
        UnsavedFiles.SaveNowOrLater(GamePath.Instance.MineGameDataPath, files);
    }

    /// <summary>The data managers whose records are also kept on the game servers.</summary>
    internal IEnumerable<DataManagerBase> SyncedManagers => Models.Where(static manager => manager.AutoSyn);

    internal DataManagerBase? FindSyncedManager(string dataKey) => SyncedManagers.FirstOrDefault(manager => manager.DataKey == dataKey);

    public void OnReceiveServerData(string dataKey, string json)
    {
        CLog.GameModelLog($"接收到服务器回传数据Key[{dataKey}] Info[{json}]");
        foreach (var manager in Models.ToArray())
            if (manager.DataKey == dataKey) manager.ReplaceRecordAndFile(json);
    }

    /// <summary>Uploads changed records to the game servers without writing local files or counting a new version.</summary>
    public void UploadDataForKeys(List<string> keys)
    {
        foreach (var key in keys)
        {
            if (Models.FirstOrDefault(m => m.DataKey == key) is not { } manager) continue;
            CLog.GameModelLog($"Login:账号数据同步 ------需要上传数据[{key}]");
            manager.WritesLocalFile = false;
            try { manager.OnSave(); }
            finally { manager.WritesLocalFile = true; }
        }
    }
}
