namespace AssetBundles;

/// <summary>
/// Opens bundles, which are files with an <see cref="AssetPackage"/>, together with their dependencies. Counts the references to them, and closes each bundle
/// some time after its last reference was released. Each request adds a reference to a bundle and to all its dependencies. <see cref="UnloadAssetBundle"/>
/// releases these references.
/// </summary>
public sealed partial class AssetBundleManager : Component
{
    static SceneObject? managerObject;

    /// <summary>All bundles that have been requested, by name.</summary>
    static readonly Dictionary<string, BundleRecord> bundles = [];
    /// <summary>The open bundles to which there are no more references. They are closed some time later.</summary>
    static readonly List<BundleRecord> pendingUnloads = [];
    static readonly List<AssetBundleLoadOperation> operations = [];

    static AssetBundleManager() => App.Exited += ResetState;

    /// <summary>The preferred variants of bundles, most preferred first.</summary>
    public static string[] ActiveVariants { get; set; } = [];
    public static PackageManifest? AssetBundleManifestObject { get; set; }
    /// <summary>Whether bundles stay open forever. References are then no longer released.</summary>
    public static bool CloseAutoUnLoadAssetBundle { get; set; }

    /// <summary>Address of the folder with remote bundles, ending with "/". For callers that download bundles themselves.</summary>
    public static string BaseDownloadingURL { get; set; } = "";

    internal static AssetBundleManager? Instance => managerObject?.Get<AssetBundleManager>();

    public static void Initialize()
    {
        managerObject = new(nameof(AssetBundleManager));
        managerObject.KeepAcrossScenes();
        managerObject.Add<AssetBundleManager>();
    }

    public static AssetBundleLoadManifestOperation LoadManifest(string name)
    {
        ForceUnloadAssetBundle(name);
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

    /// <summary>Rank of variants that aren't in <see cref="ActiveVariants"/>.</summary>
    const int NotActive = int.MaxValue;

    /// <summary>Returns the preferred variant of a bundle, or the name itself if the bundle has no variants.</summary>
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
        foreach (var record in bundles.Values) Close(record);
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
        bundles.Clear();
        pendingUnloads.Clear();
        operations.Clear();
        CloseAutoUnLoadAssetBundle = false;
    }

    // Reading bundles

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

    // References to bundles

    const string NoManifest = "Please initialize AssetBundleManifest by calling AssetBundleManager.Initialize()";

    internal static bool IsBundleBeingRead(string name) => bundles.GetValueOrDefault(name)?.Request != null;
    internal static float GetReadProgress(string name) => bundles.GetValueOrDefault(name)?.Request?.Progress ?? 0;

    public static void LoadAssetBundle(string name, bool isManifest)
    {
        if (!isManifest && AssetBundleManifestObject == null)
        {
            Log.Error(NoManifest);
            return;
        }
        var bundle = GetOrCreateRecord(name);
        AddReferenceOrStartReading(bundle);
        if (isManifest) return;
        if (bundle.Dependencies.Length == 0)
            bundle.Dependencies = [.. AssetBundleManifestObject!.GetAllDependencies(name).Select(static needed => GetOrCreateRecord(RemapVariantName(needed)))];
        foreach (var dependency in bundle.Dependencies)
        {
            CLog.Log(LogTAG.AssetBundlesDetailed, $"加载资源包[{name}]的依赖资源[{dependency.Name}]");
            AddReferenceOrStartReading(dependency);
        }
    }

    static BundleRecord GetOrCreateRecord(string name)
    {
        if (!bundles.TryGetValue(name, out var record)) bundles[name] = record = new(name);
        return record;
    }

    static void AddReferenceOrStartReading(BundleRecord record)
    {
        if (record.Loaded is { } open)
        {
            open.m_ReferencedCount++;
            pendingUnloads.Remove(record);
        }
        else if (record.Request != null) record.Request.References++;
        else record.Request = StartNewBundleRequest(record.Name);
    }

    /// <summary>
    /// Returns a bundle, or null if it isn't open or one of its dependencies is still being read. Only in the second case,
    /// <paramref name="isPending"/> is true. If a dependency couldn't be loaded, returns the bundle together with the error.
    /// </summary>
    public static LoadedAssetBundle? GetLoadedAssetBundle(string name, out string? error, out bool isPending)
    {
        var record = bundles.GetValueOrDefault(name);
        (error, isPending) = (record?.Error, false);
        if (error != null || record?.Loaded == null) return null;
        foreach (var dependency in record.Dependencies)
        {
            error = dependency.Error;
            if (error != null) return record.Loaded;
            if (dependency.Request == null) continue;
            isPending = true;
            return null;
        }
        return record.Loaded;
    }

    /// <summary>Releases the references that one request has added to a bundle and its dependencies.</summary>
    public static void UnloadAssetBundle(string name)
    {
        if (CloseAutoUnLoadAssetBundle || !bundles.TryGetValue(name, out var record)) return;
        ReleaseReference(record);
        foreach (var dependency in record.Dependencies) ReleaseReference(dependency);
    }

    static void ReleaseReference(BundleRecord record)
    {
        if (record.Request != null) record.Request.References--;
        else if (record.Loaded is { } open && --open.m_ReferencedCount == 0) ScheduleUnload(record, open);
    }

    static void ScheduleUnload(BundleRecord record, LoadedAssetBundle open)
    {
        open.m_retrieveStartTime = Utility.AssetUnloadinterval;
        pendingUnloads.Add(record);
    }

    static void ProcessCompletedReads()
    {
        foreach (var record in bundles.Values)
        {
            if (record.Request is not { IsDone: true } request) continue;
            record.Request = null;
            if (request.m_assetBundle == null)
            {
                record.Error ??= $"{record.Name} is not a valid asset bundle.";
                continue;
            }
            var open = record.Loaded = new(request.m_assetBundle, record.Name, Math.Max(0, request.References));
            if (open.m_ReferencedCount == 0) ScheduleUnload(record, open);
        }
    }

    static void CloseExpiredBundles(float elapsed)
    {
        for (var i = pendingUnloads.Count - 1; i >= 0; i--)
        {
            var record = pendingUnloads[i];
            record.Loaded!.m_retrieveStartTime -= elapsed;
            if (record.Loaded.m_retrieveStartTime > 0) continue;
            Close(record);
            CLog.Log(LogTAG.AssetBundlesDetailed, record.Name + " has been unloaded successfully");
        }
    }

    /// <summary>Closes a bundle immediately, even if there are references to it.</summary>
    public static void ForceUnloadAssetBundle(string name)
    {
        if (bundles.TryGetValue(name, out var record)) Close(record);
    }

    static void Close(BundleRecord record)
    {
        record.Loaded?.m_AssetBundle.Unload();
        record.Loaded = null;
        pendingUnloads.Remove(record);
    }
}
