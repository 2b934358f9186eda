namespace AssetBundles;

/// <summary>
/// Opens packages together with those they need, counts who needs them, and closes them some time after
/// nobody does. Every request for a package takes a reference of it and of each of its dependencies;
/// <see cref="UnloadAssetBundle"/> gives them back.
/// </summary>
public sealed partial class AssetBundleManager : Component
{
    static SceneObject? managerObject;

    static AssetBundleManager() => Game.Ended += Forget;

    /// <summary>Variants of packages, the preferred first.</summary>
    public static string[] ActiveVariants { get; set; } = [];
    public static PackageManifest? AssetBundleManifestObject { get; set; }
    /// <summary>Packages stay open, whoever lets go of them.</summary>
    public static bool CloseAutoUnLoadAssetBundle { get; set; }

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
        return Follow(new AssetBundleLoadManifestOperation(name));
    }

    public static AssetBundleLoadOperationFull LoadAssetBundleAsync(string name)
    {
        CLog.Log(LogTAG.AssetBundlesDetailed, $"Loading {name} bundle");
        name = RemapVariantName(name);
        LoadAssetBundle(name, isManifest: false);
        return Follow(new AssetBundleLoadOperationFull(name));
    }

    public static AssetBundleLoadLevelOperation LoadLevelAsync(string name, string levelName, bool isAdditive)
    {
        CLog.Log($"Loading {levelName} from {name} bundle");
        name = RemapVariantName(name);
        LoadAssetBundle(name, isManifest: false);
        return Follow(new AssetBundleLoadLevelOperation(name, levelName, isAdditive));
    }

    public static AssetBundleLoadAssetOperation LoadAssetAsync(string name, string assetName, Type type)
    {
        name = RemapVariantName(name);
        LoadAssetBundle(name, isManifest: false);
        return Follow(new AssetBundleLoadAssetOperation(name, assetName, type));
    }

    static T Follow<T>(T operation) where T : AssetBundleLoadOperation
    {
        operations.Add(operation);
        return operation;
    }

    public static string RemapVariantName(string name)
    {
        if (AssetBundleManifestObject is not { PackagesWithVariants.Count: > 0 } manifest) return name;
        var stem = name.Split('.')[0];
        var ranked = manifest.PackagesWithVariants.Where(other => other.Split('.')[0] == stem).Select(other => (Name: other, Rank: RankOf(other))).ToArray();
        if (ranked.Length == 0) return name;
        var best = ranked.MinBy(variant => variant.Rank);
        if (best.Rank == NotActive) Log.Warning("Ambigious asset bundle variant chosen because there was no matching active variant: " + best.Name);
        return best.Name;
    }

    const int NotActive = int.MaxValue - 1;

    static int RankOf(string name)
    {
        var parts = name.Split('.');
        var rank = parts.Length > 1 ? Array.IndexOf(ActiveVariants, parts[1]) : -1;
        return rank < 0 ? NotActive : rank;
    }

    protected override void OnFrame()
    {
        TakeOverReads();
        for (var i = 0; i < operations.Count;)
            if (operations[i].Update()) i++;
            else operations.RemoveAt(i);
        CloseUnused(Clock.Delta);
    }

    public static void Shutdown()
    {
        foreach (var bundle in loadedBundles.Values) bundle.m_AssetBundle.Unload();
        Clear();
        Assets.UnloadAll();
        managerObject?.Destroy();
        managerObject = null;
    }

    static void Forget()
    {
        Clear();
        (managerObject, AssetBundleManifestObject, ActiveVariants) = (null, null, []);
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
}
