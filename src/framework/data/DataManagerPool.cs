namespace GameFramework;

/// <summary>The data managers of the running game.</summary>
public sealed class DataManagerPool
{
    static DataManagerPool? instance;

    static DataManagerPool() => Game.Ended += () => instance = null;

    public static DataManagerPool Instance => instance ??= new();

    public static bool IsGlobalStorageDisabled { get; private set; }
    public static void SetGlobalStorageDisabled(bool disabled) => IsGlobalStorageDisabled = disabled;

    /// <summary>Off in the fast start, which runs without data managers.</summary>
    public bool IsCreateManagers { get; set; } = true;

    public void OnInit() { }
    public T? GetModel<T>() where T : DataManagerBase => null;
    public DataManagerBase? GetModel(Type? type) => null;
    public T AddModel<T>(T manager, bool init) where T : DataManagerBase => manager;
    public void SaveData() { }
    public void OnRelease() { }
    public void OnReceiveServerData(string dataKey, string json) { }
    public void UploadDataForKeys(List<string> keys) { }
}
