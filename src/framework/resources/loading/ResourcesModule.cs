using AssetBundles;

namespace GameFramework;

public delegate void LoadAssetCompleteHandler(ResourcesInfo? info);
public delegate void LoadProgressHandler(float progress);

/// <summary>
/// Loads assets and scenes of the running game by their paths. All requests for one package share one
/// loader and one record; callbacks come in a later update, never inside the call.
/// </summary>
public sealed partial class ResourcesModule : GameFrameModule
{
    public const int MaxLoadCount = 100;
    const int SceneKind = 0, AssetKind = 1;
    const string ConfigBundle = "data/config";

    readonly List<ResLoader> waitQueue = [], newRequests = [];
    readonly HashSet<ResLoader> activeLoaders = [];
    readonly Dictionary<string, ResLoader> _loaderCache = [];
    readonly Dictionary<string, ResourcesInfo> _loadedAssetBundle = [];
    int loadBudget = MaxLoadCount;
    bool isBusy;

    internal AssetBundleManager? bundleManager { get; private set; }
    internal ResourcesMono? hostBehaviour { get; private set; }
    /// <summary>Set by the version module when it knows the game's files.</summary>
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
        if (AppSetting.UseNewRes || !isBusy) return;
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
        StopLoading();
        foreach (var record in _loadedAssetBundle.Values) Forget(record);
        _loadedAssetBundle.Clear();
        _loaderCache.Clear();
        hostBehaviour?.Object.Destroy();
        hostBehaviour = null;
    }

    void StopLoading()
    {
        hostBehaviour?.StopRoutines();
        activeLoaders.Clear();
        newRequests.Clear();
        waitQueue.Clear();
        loadBudget = MaxLoadCount;
        isBusy = false;
    }

    public ResLoader CreateLoader(int kind) => kind == SceneKind ? new SceneLoader() : new AssetResLoader();

    ResLoader GetLoader(string name, int kind)
    {
        if (_loaderCache.TryGetValue(name, out var known)) return known;
        var loader = _loaderCache[name] = CreateLoader(kind);
        loader.Belong(this, name);
        return loader;
    }

    void Ask(ResLoader loader)
    {
        if (!newRequests.Contains(loader)) newRequests.Add(loader);
        isBusy = true;
    }

    internal void Enqueue(ResLoader loader)
    {
        loadBudget = Math.Max(0, loadBudget);
        waitQueue.Add(loader);
    }

    internal void OnLoaderComplete(ResLoader loader)
    {
        loadBudget++;
        activeLoaders.Remove(loader);
        if (activeLoaders.Count == 0 && newRequests.Count == 0) isBusy = false;
    }

    internal void OnLoaderError(ResLoader loader)
    {
        Log.Warning("Cant load AB : " + loader.bundleName);
        OnLoaderComplete(loader);
    }

    internal ResourcesInfo AddRecord(AssetPackage? package, string name) =>
        _loadedAssetBundle[name] = new() { MyAssetBundle = package, bundleName = name, isReady = true };
}
