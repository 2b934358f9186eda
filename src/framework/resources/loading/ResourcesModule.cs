using AssetBundles;

namespace GameFramework;

public delegate void LoadAssetCompleteHandler(ResourcesInfo? info);
public delegate void LoadProgressHandler(float progress);

/// <summary>
/// Loads assets and scenes of the running game by their paths. All requests for one bundle share one loader and one record.
/// Callbacks run in a later update, never during the call, except for <see cref="LoadBundleAsset"/>.
/// </summary>
public sealed partial class ResourcesModule : GameFrameModule
{
    public const int MaxLoadCount = 100;
    const int SceneKind = 0, AssetKind = 1;

    readonly List<ResLoader> waitQueue = [], newRequests = [];
    readonly HashSet<ResLoader> activeLoaders = [];
    readonly Dictionary<string, ResLoader> _loaderCache = [];
    readonly Dictionary<string, ResourcesInfo> _loadedAssetBundle = [];
    /// <summary>The number of waiting loaders that may still start. Each one that has finished allows another one.</summary>
    int loadBudget = MaxLoadCount;
    bool isBusy;

    internal AssetBundleManager? bundleManager { get; private set; }
    internal ResourcesMono? hostBehaviour { get; private set; }
    /// <summary>Finds the files of the game's bundles. Set by <see cref="VersionMondule"/> once it has read their list.</summary>
    public IBundleServices? bundleServices { get; set; }

    public override int Priority => ModulePriority.AssetbundleModule - 1;

    public override void Init(object?[] args)
    {
        if (!IsInitialized)
        {
            bundleManager = AssetBundleManager.Instance;
            hostBehaviour = new SceneObject(nameof(ResourcesMono)).Add<ResourcesMono>();
        }
        FinishInit();
    }

    public override void Start() { }

    public override void Update(float elapse, float realElapse)
    {
        if (!isBusy || !IContentLoader.Current.UsesBundles) return;
        StartNewRequests();
        while (loadBudget > 0 && waitQueue.Count > 0)
        {
            var next = waitQueue[0];
            waitQueue.RemoveAt(0);
            if (next.isComplete) continue;
            next.LoadBundle();
            loadBudget--;
        }
    }

    void StartNewRequests()
    {
        if (newRequests.Count == 0) return;
        var starting = ListPool<ResLoader>.Get();
        starting.AddRange(newRequests);
        newRequests.Clear();
        activeLoaders.UnionWith(starting);
        foreach (var loader in starting) loader.Start(false);
        ListPool<ResLoader>.Release(starting);
    }

    public override void Shutdown()
    {
        bundleManager = null;
        IsInitialized = false;
        StopAllLoading();
        foreach (var record in _loadedAssetBundle.Values) DetachRecordFromBundle(record);
        _loadedAssetBundle.Clear();
        _loaderCache.Clear();
        hostBehaviour?.Object.Destroy();
        hostBehaviour = null;
    }

    void StopAllLoading()
    {
        hostBehaviour?.StopRoutines();
        activeLoaders.Clear();
        newRequests.Clear();
        waitQueue.Clear();
        loadBudget = MaxLoadCount;
        isBusy = false;
    }

    public ResLoader CreateLoader(int kind) => kind == SceneKind ? new SceneLoader() : new AssetResLoader();

    ResLoader GetOrCreateLoader(string name, int kind)
    {
        if (_loaderCache.TryGetValue(name, out var known)) return known;
        var loader = _loaderCache[name] = CreateLoader(kind);
        loader.SetModuleAndBundleName(this, name);
        return loader;
    }

    void AddNewRequest(ResLoader loader)
    {
        if (!newRequests.Contains(loader)) newRequests.Add(loader);
        isBusy = true;
    }

    internal void AddToWaitQueue(ResLoader loader) => waitQueue.Add(loader);

    internal void RemoveFinishedLoader(ResLoader loader)
    {
        loadBudget++;
        activeLoaders.Remove(loader);
        if (activeLoaders.Count == 0 && newRequests.Count == 0) isBusy = false;
    }

    internal void LogAndRemoveFailedLoader(ResLoader loader)
    {
        Log.Warning("Cant load AB : " + loader.bundleName);
        RemoveFinishedLoader(loader);
    }

    internal ResourcesInfo AddRecord(AssetPackage? bundle, string name) =>
        _loadedAssetBundle[name] = new() { MyAssetBundle = bundle, bundleName = name, isReady = true };

    // Requests

    const string Prefab = ".prefab";

    /// <summary>Returns the name of the bundle whose main asset has this path: the path in lower case, with a further extension.</summary>
    internal static string GetBundleName(string path) => path.ToLowerInvariant() + AppSetting.ExtName;

    public ResLoader LoadAsset(string path, LoadAssetCompleteHandler? completed, params object?[] args) =>
        LoadAssetNoExtName(GetBundleName(path), completed, args);
    public ResLoader LoadPrefab(string path, LoadAssetCompleteHandler? completed, params object?[] args) => LoadAsset(path + Prefab, completed, args);

    public ResLoader LoadAssetNoExtName(string path, LoadAssetCompleteHandler? completed, params object?[] args)
    {
        var loader = PrepareLoader(path.ToLowerInvariant(), completed, args);
        AddNewRequest(loader);
        return loader;
    }

    /// <summary>Loads a bundle immediately, before all waiting requests. If the bundle is already loaded, calls back during this call.</summary>
    public ResLoader LoadBundleAsset(string path, LoadAssetCompleteHandler? completed, params object?[] args)
    {
        var loader = PrepareLoader(GetBundleName(path), completed, args);
        var wasLoading = loader.state == LoadState.State_Loading;
        loader.Start(true);
        // A load that is already running continues by itself. A second one would add a reference to the bundle that is never released.
        if (loader.state == LoadState.State_Loading && (!wasLoading || waitQueue.Remove(loader))) loader.LoadBundle();
        return loader;
    }

    ResLoader PrepareLoader(string name, LoadAssetCompleteHandler? completed, object?[] args)
    {
        var loader = GetOrCreateLoader(name, AssetKind);
        loader.onComplete += completed;
        loader.loadArgs = args;
        return loader;
    }

    /// <summary>Loads a scene, whose name is the last part of its path. The callback also runs if loading fails. The failure is only logged.</summary>
    public ResLoader LoadScene(string path, LoadAssetCompleteHandler? completed = null, bool additive = false, LoadProgressHandler? progress = null)
    {
        var loader = (SceneLoader)GetOrCreateLoader(SceneLoading.GetBundleName(path), SceneKind);
        loader.onComplete += completed;
        loader.sceneName = Asset.GetLastPartOfPath(path);
        loader.additive = additive;
        loader.onProgress += progress;
        AddNewRequest(loader);
        return loader;
    }

    // Releasing bundles

    public ResourcesInfo? GetBundleInfo(string name) => _loadedAssetBundle.GetValueOrDefault(name);

    public void UnloadUnusedBundle(string path)
    {
        var name = GetBundleName(path);
        if (GetBundleInfo(name) is { } record) UnloadUnusedBundle(record);
        else CLog.Warning($"卸载资源失败，未找到资源：[{name}]");
    }

    /// <summary>
    /// Must be called once by each caller that received the record. After the last call, the bundle is closed some time later, unless there are other
    /// references to it.
    /// </summary>
    public void UnloadUnusedBundle(ResourcesInfo? record)
    {
        if (record == null) return;
        CLog.AssetBundlesLog($"准备卸载资源：[{record.bundleName}]");
        if (record.released)
        {
            CLog.Warning($"卸载资源失败,资源已经被释放了[{record.bundleName}]");
            return;
        }
        if (--record.Users > 0) return;
        record.Release(true);
        if (GetBundleInfo(record.bundleName) == record) _loadedAssetBundle.Remove(record.bundleName);
    }

    /// <summary>
    /// Separates a record from its bundle, which is closed together with all others. Releasing the record later must not release a
    /// newer bundle with the same name.
    /// </summary>
    static void DetachRecordFromBundle(ResourcesInfo? record)
    {
        if (record != null) record.onUnloaded = null;
    }
}
