using System.Globalization;

namespace AssetBundles;

/// <summary>
/// Opens packages together with their dependencies, counts the references to them, and closes each package some time after its last reference was released.
/// Each request adds a reference to a package and to all its dependencies. <see cref="UnloadAssetBundle"/> releases these references.
/// </summary>
[KnownOutside]
public sealed class AssetBundleManager : Component
{
    static SceneObject? managerObject;

    static AssetBundleManager() => App.Exited += ResetState;

    /// <summary>The preferred variants of packages, most preferred first.</summary>
    public static string[] ActiveVariants { get; set; } = [];
    public static PackageManifest? AssetBundleManifestObject { get; set; }
    /// <summary>Whether packages stay open forever. References are then no longer released.</summary>
    public static bool CloseAutoUnLoadAssetBundle { get; set; }

    /// <summary>Address of the folder with remote packages, ending with "/". For callers that download packages themselves.</summary>
    public static string BaseDownloadingURL { get; set; } = "";

    public static void SetSourceAssetBundleURL(string address) => BaseDownloadingURL = $"{address}{AppSetting.PlatformName}/";
    public static void SetSourceAssetBundleDirectory(string relativePath) => BaseDownloadingURL = $"file://{App.ContentFolder}{relativePath}";

    public static void SetDevelopmentAssetBundleServer()
    {
        if (Assets.Find<TextAsset>("AssetBundleServerURL")?.Text.Trim() is { Length: > 0 } address) SetSourceAssetBundleURL(address);
        else Log.Error("Development Server URL could not be found.");
    }

    internal static AssetBundleManager? Instance => managerObject?.Get<AssetBundleManager>();

    public static void Initialize()
    {
        managerObject = new(nameof(AssetBundleManager));
        managerObject.KeepAcrossScenes();
        managerObject.Add<AssetBundleManager>();
    }

    public static AssetBundleLoadManifestOperation LoadManifest(string name)
    {
        if (loadedBundles.Remove(name, out var old)) old.m_AssetBundle.Unload();
        LoadAssetBundle(name, isManifest: true);
        return AddOperation(new AssetBundleLoadManifestOperation(name));
    }

    public static AssetBundleLoadOperationFull LoadAssetBundleAsync(string name)
    {
        CLog.Log(LogTAG.AssetBundlesDetailed, $"Loading {name} bundle");
        name = RemapVariantName(name);
        LoadAssetBundle(name, isManifest: false);
        return AddOperation(new AssetBundleLoadOperationFull(name));
    }

    public static AssetBundleLoadLevelOperation LoadLevelAsync(string name, string levelName, bool isAdditive)
    {
        CLog.Log($"Loading {levelName} from {name} bundle");
        name = RemapVariantName(name);
        LoadAssetBundle(name, isManifest: false);
        return AddOperation(new AssetBundleLoadLevelOperation(name, levelName, isAdditive));
    }

    public static AssetBundleLoadAssetOperation LoadAssetAsync(string name, string assetName, Type type)
    {
        name = RemapVariantName(name);
        LoadAssetBundle(name, isManifest: false);
        return AddOperation(new AssetBundleLoadAssetOperation(name, assetName, type));
    }

    static T AddOperation<T>(T operation) where T : AssetBundleLoadOperation
    {
        operations.Add(operation);
        return operation;
    }

    public static string RemapVariantName(string name)
    {
        if (AssetBundleManifestObject is not { PackagesWithVariants.Count: > 0 } manifest) return name;
        var stem = name.Split('.')[0];
        var ranked = manifest.PackagesWithVariants.Where(other => other.Split('.')[0] == stem)
            .Select(other => (Name: other, Rank: GetActiveVariantIndex(other)))
            .ToArray();
        if (ranked.Length == 0) return name;
        var best = ranked.MinBy(variant => variant.Rank);
        if (best.Rank == NotActive) Log.Warning("Ambigious asset bundle variant chosen because there was no matching active variant: " + best.Name);
        return best.Name;
    }

    const int NotActive = int.MaxValue - 1;

    static int GetActiveVariantIndex(string name)
    {
        var parts = name.Split('.');
        var rank = parts.Length > 1 ? Array.IndexOf(ActiveVariants, parts[1]) : -1;
        return rank < 0 ? NotActive : rank;
    }

    protected override void OnFrame()
    {
        ProcessCompletedReads();
        for (var i = 0; i < operations.Count;)
            if (operations[i].Update()) i++;
            else operations.RemoveAt(i);
        CloseExpiredBundles(Clock.Delta);
    }

    public static void Shutdown()
    {
        foreach (var bundle in loadedBundles.Values) bundle.m_AssetBundle.Unload();
        Clear();
        Assets.UnloadAllExceptBuiltIn();
        managerObject?.Destroy();
        managerObject = null;
    }

    static void ResetState()
    {
        Clear();
        (managerObject, AssetBundleManifestObject, ActiveVariants, BaseDownloadingURL) = (null, null, [], "");
    }

    static void Clear()
    {
        loadedBundles.Clear();
        inFlightRequests.Clear();
        waitingCounts.Clear();
        downloadErrors.Clear();
        dependencyTable.Clear();
        pendingUnloads.Clear();
        operations.Clear();
        CloseAutoUnLoadAssetBundle = false;
    }

    // Reading packages

    static BundleRequest? StartNewBundleRequest(string name)
    {
        var services = GameFrameEntry.GetModule<ResourcesModule>().bundleServices;
        if (services?.GetAssetBundleInfo(name) is not { LocalPath.Length: > 0 } info)
        {
            CLog.Warning($"[{name}]本地资源未找到 offset=0");
            return null;
        }
        if (info.IsEncrypAB && name.StartsWith("data/", StringComparison.Ordinal))
        {
            var address = GetBundleAddress(info, services);
            CLog.Log(LogTAG.AssetBundlesDetailed, "配置表资源加载路径：" + address);
            return new ConfigBundleRequest(address, info.RandomSeed);
        }
        CLog.Log(LogTAG.AssetBundlesDetailed, "资源加载路径：" + info.LocalPath);
        if (AppSetting.IsDYResMode_Web) return new WebBundleRequest(info.LocalPath);
        return new FileBundleRequest(info.LocalPath, info.IsEncrypAB ? AppSetting.BundleOffset : 0ul);
    }

    static string GetBundleAddress(BundleAssetInfo info, IBundleServices services) =>
        !info.IsInApp ? "file:///" + info.LocalPath
        : services is AssetPackBundleServices ? info.LocalPath
        : AppSetting.StreamingAssetsURL + info.ObfuscatorName;

    // References to packages

    const string NoManifest = "Please initialize AssetBundleManifest by calling AssetBundleManager.Initialize()";

    static readonly Dictionary<string, LoadedAssetBundle> loadedBundles = [];
    static readonly Dictionary<string, BundleRequest> inFlightRequests = [];
    /// <summary>Number of references, beyond the first one, to each package that is still being read.</summary>
    static readonly Dictionary<string, int> waitingCounts = [];
    static readonly Dictionary<string, string> downloadErrors = [];
    static readonly Dictionary<string, string[]> dependencyTable = [];
    static readonly List<LoadedAssetBundle> pendingUnloads = [];
    static readonly List<AssetBundleLoadOperation> operations = [];
    static readonly List<string> completedReads = [];

    internal static bool IsBundleBeingRead(string name) => inFlightRequests.ContainsKey(name);
    internal static float GetReadProgress(string name) => inFlightRequests.GetValueOrDefault(name)?.Progress ?? 0;

    public static void LoadAssetBundle(string name, bool isManifest)
    {
        if (!isManifest && AssetBundleManifestObject == null)
        {
            Log.Error(NoManifest);
            return;
        }
        AddReferenceOrStartReading(name);
        if (isManifest) return;
        foreach (var dependency in GetDependencies(name))
        {
            CLog.Log(LogTAG.AssetBundlesDetailed, $"加载资源包[{name}]的依赖资源[{dependency}]");
            AddReferenceOrStartReading(dependency);
        }
    }

    /// <summary>Returns all dependencies of a package, including indirect ones.</summary>
    static string[] GetDependencies(string name)
    {
        if (dependencyTable.TryGetValue(name, out var known)) return known;
        if (AssetBundleManifestObject?.GetAllDependencies(name) is not { Count: > 0 } needed) return [];
        return dependencyTable[name] = [.. needed.Select(RemapVariantName)];
    }

    static void AddReferenceOrStartReading(string name)
    {
        if (loadedBundles.TryGetValue(name, out var loaded))
        {
            loaded.m_ReferencedCount++;
            pendingUnloads.Remove(loaded);
        }
        else if (inFlightRequests.ContainsKey(name)) waitingCounts[name] = waitingCounts.GetValueOrDefault(name) + 1;
        else if (StartNewBundleRequest(name) is { } request) inFlightRequests[name] = request;
    }

    /// <summary>
    /// Returns a package if it and its dependencies are open, or null if one of them is still being read. If a dependency couldn't be
    /// loaded, returns the package together with the error.
    /// </summary>
    public static LoadedAssetBundle? GetLoadedAssetBundle(string name, out string? error, out bool isPending)
    {
        isPending = false;
        if (downloadErrors.TryGetValue(name, out error)) return null;
        if (!loadedBundles.TryGetValue(name, out var bundle)) return null;
        foreach (var dependency in dependencyTable.GetValueOrDefault(name) ?? [])
        {
            if (downloadErrors.TryGetValue(dependency, out error)) return bundle;
            if (!inFlightRequests.ContainsKey(dependency)) continue;
            isPending = true;
            return null;
        }
        return bundle;
    }

    /// <summary>Releases the references that one request has added to a package and its dependencies.</summary>
    public static void UnloadAssetBundle(string name)
    {
        ReleaseReference(name);
        foreach (var dependency in dependencyTable.GetValueOrDefault(name) ?? []) ReleaseReference(dependency);
    }

    static void ReleaseReference(string name)
    {
        if (CloseAutoUnLoadAssetBundle) return;
        if (inFlightRequests.ContainsKey(name)) waitingCounts[name] = waitingCounts.GetValueOrDefault(name) - 1;
        else if (loadedBundles.TryGetValue(name, out var bundle) && --bundle.m_ReferencedCount == 0) ScheduleUnload(bundle);
    }

    static void ScheduleUnload(LoadedAssetBundle bundle)
    {
        bundle.m_retrieveStartTime = Utility.AssetUnloadinterval;
        pendingUnloads.Add(bundle);
    }

    static void ProcessCompletedReads()
    {
        completedReads.Clear();
        foreach (var (name, request) in inFlightRequests)
            if (request.IsDone) completedReads.Add(name);
        foreach (var name in completedReads)
        {
            inFlightRequests.Remove(name, out var request);
            waitingCounts.Remove(name, out var others);
            if (request!.m_assetBundle == null) downloadErrors.TryAdd(name, $"{name} is not a valid asset bundle.");
            else if (!loadedBundles.ContainsKey(name))
            {
                var bundle = loadedBundles[name] = new(request.m_assetBundle, name, Math.Max(0, 1 + others));
                if (bundle.m_ReferencedCount == 0) ScheduleUnload(bundle);
            }
        }
    }

    static void CloseExpiredBundles(float elapsed)
    {
        for (var i = pendingUnloads.Count - 1; i >= 0; i--)
        {
            var bundle = pendingUnloads[i];
            bundle.m_retrieveStartTime -= elapsed;
            if (bundle.m_retrieveStartTime > 0) continue;
            pendingUnloads.RemoveAt(i);
            loadedBundles.Remove(bundle.m_assetBundleName);
            bundle.m_AssetBundle.Unload();
            CLog.Log(LogTAG.AssetBundlesDetailed, bundle.m_assetBundleName + " has been unloaded successfully");
        }
    }

    /// <summary>Closes a package immediately, even if there are references to it.</summary>
    public static void ForceUnloadAssetBundle(string name)
    {
        if (!loadedBundles.Remove(name, out var bundle)) return;
        bundle.m_AssetBundle.Unload();
        pendingUnloads.Remove(bundle);
    }

    /// <summary>
    /// Closes all packages except the given ones, their dependencies, and the list of dependencies. Scenes that are being loaded are still completed.
    /// </summary>
    public static void UnloadAllGameBundles(List<string> kept)
    {
        kept.Add(AppSetting.MineGameName);
        var wanted = kept.Concat(operations.OfType<AssetBundleLoadLevelOperation>().Select(scene => scene.BundleName)).ToArray();
        var needed = wanted.Concat(wanted.SelectMany(name => dependencyTable.GetValueOrDefault(name) ?? [])).ToHashSet();
        foreach (var name in loadedBundles.Keys.Where(name => !needed.Contains(name)).ToArray()) ForceUnloadAssetBundle(name);
        // Packages that are still being read aren't needed any more.
        foreach (var name in inFlightRequests.Keys.Where(name => !needed.Contains(name))) waitingCounts[name] = -1;
        pendingUnloads.Clear();
        downloadErrors.Clear();
        foreach (var operation in operations)
            if (operation is not AssetBundleLoadLevelOperation) operation.EndWithoutBundle();
    }

    // Debugging

    public static DebugReport GetDebugReport() => new()
    {
        FrameCount = (int)Clock.FrameCount,
        BundleCount = loadedBundles.Count,
        ProviderInfos = [.. loadedBundles.Values.Select(CreateDebugInfo)],
    };

    static DebugProviderInfo CreateDebugInfo(LoadedAssetBundle bundle)
    {
        var dependencies = dependencyTable.GetValueOrDefault(bundle.m_assetBundleName) ?? [];
        return new()
        {
            BundleName = bundle.m_assetBundleName,
            SpawnTime = bundle.m_SpawnTime.ToString(CultureInfo.InvariantCulture),
            RefCount = bundle.m_ReferencedCount,
            DependCount = dependencies.Length,
            DependBundleInfos = [.. dependencies.Select(CreateDebugInfo)],
        };
    }

    static DependBundle CreateDebugInfo(string name) => GetLoadedAssetBundle(name, out _, out _) is { } bundle
        ? new() { BundleName = name, RefCount = bundle.m_ReferencedCount }
        : new() { BundleName = name, Status = DependBundle.Missing };
}
