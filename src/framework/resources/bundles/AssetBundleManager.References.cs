/*
 * Counts the references to packages and decides when they open and close. Refer starts a read or
 * adds a reference, TakeOverReads turns finished reads into open packages or errors, Release drops
 * references, and CloseUnused closes packages whose waiting time has run out. The static tables
 * are shared by all of these and keyed by package name. A name moves from inFlightRequests to
 * loadedBundles or downloadErrors, and a load and its unload must come in pairs for the counts to
 * return to zero.
 */
namespace AssetBundles;

// Who needs what, and for how long.
public sealed partial class AssetBundleManager
{
    /// <summary>Seconds of game time that a package stays open after the last one let go of it.</summary>
    public const int AssetUnloadinterval = 60;
    const string NoManifest = "Please initialize AssetBundleManifest by calling AssetBundleManager.Initialize()";

    static readonly Dictionary<string, LoadedAssetBundle> loadedBundles = [];
    static readonly Dictionary<string, BundleRequest> inFlightRequests = [];
    /// <summary>References taken while a package was being read, beyond the first.</summary>
    static readonly Dictionary<string, int> waitingCounts = [];
    /// <summary>
    /// A name in here makes GetLoadedAssetBundle return null for that package, whatever else is
    /// known about it.
    /// </summary>
    static readonly Dictionary<string, string> downloadErrors = [];
    static readonly Dictionary<string, string[]> dependencyTable = [];
    static readonly List<LoadedAssetBundle> pendingUnloads = [];
    static readonly List<AssetBundleLoadOperation> operations = [];
    /// <summary>
    /// Reused by TakeOverReads to avoid a new list on each call.
    /// </summary>
    static readonly List<string> taken = [];

    internal static bool IsBeingRead(string name) => inFlightRequests.ContainsKey(name);
    internal static float ProgressOf(string name) => inFlightRequests.GetValueOrDefault(name)?.Progress ?? 0;

    /// <summary>
    /// Takes one reference to the package and one to each dependency, which UnloadAssetBundle gives
    /// back. The manifest package skips the dependencies, since they are only known once it is
    /// loaded.
    /// </summary>
    public static void LoadAssetBundle(string name, bool isManifest)
    {
        if (!isManifest && AssetBundleManifestObject == null)
        {
            Log.Error(NoManifest);
            return;
        }
        Refer(name);
        if (isManifest) return;
        foreach (var dependency in DependenciesOf(name))
        {
            CLog.Log(LogTAG.AssetBundlesDetailed, $"加载资源包[{name}]的依赖资源[{dependency}]");
            Refer(dependency);
        }
    }

    /// <summary>All that a package needs, also through others.</summary>
    static string[] DependenciesOf(string name)
    {
        if (dependencyTable.TryGetValue(name, out var known)) return known;
        if (AssetBundleManifestObject?.GetAllDependencies(name) is not { Count: > 0 } needed) return [];
        // Names are stored after variant mapping, so a later release reaches the same packages
        // even if ActiveVariants has changed meanwhile.
        return dependencyTable[name] = [.. needed.Select(RemapVariantName)];
    }

    /// <summary>
    /// The first call starts the read without writing a count; that reference is implied. Three
    /// calls during one read leave a waiting count of 2, and the package opens with 1 + 2 = 3
    /// references.
    /// </summary>
    static void Refer(string name)
    {
        if (loadedBundles.TryGetValue(name, out var loaded))
        {
            loaded.m_ReferencedCount++;
            // Needed again, so its countdown must not close it.
            pendingUnloads.Remove(loaded);
        }
        else if (inFlightRequests.ContainsKey(name)) waitingCounts[name] = waitingCounts.GetValueOrDefault(name) + 1;
        else if (StartReading(name) is { } request) inFlightRequests[name] = request;
    }

    /// <summary>
    /// The package once it and all that it needs are there. A dependency that can't be had doesn't hold it
    /// back.
    /// </summary>
    public static LoadedAssetBundle? GetLoadedAssetBundle(string name, out string? error, out bool isPending)
    {
        isPending = false;
        if (downloadErrors.TryGetValue(name, out error)) return null;
        if (!loadedBundles.TryGetValue(name, out var bundle)) return null;
        // The first dependency in table order that has failed or is still being read decides the
        // result.
        foreach (var dependency in dependencyTable.GetValueOrDefault(name) ?? [])
        {
            if (downloadErrors.TryGetValue(dependency, out error)) return bundle;
            if (!inFlightRequests.ContainsKey(dependency)) continue;
            isPending = true;
            return null;
        }
        return bundle;
    }

    /// <summary>Gives back what one request took.</summary>
    public static void UnloadAssetBundle(string name)
    {
        Release(name);
        foreach (var dependency in dependencyTable.GetValueOrDefault(name) ?? []) Release(dependency);
    }

    /// <summary>
    /// During a read the waiting count may go below zero: one request and one release leave -1,
    /// which cancels the implied first reference.
    /// </summary>
    static void Release(string name)
    {
        if (CloseAutoUnLoadAssetBundle) return;
        if (inFlightRequests.ContainsKey(name)) waitingCounts[name] = waitingCounts.GetValueOrDefault(name) - 1;
        else if (loadedBundles.TryGetValue(name, out var bundle) && --bundle.m_ReferencedCount == 0) LetGoLater(bundle);
    }

    static void LetGoLater(LoadedAssetBundle bundle)
    {
        bundle.m_retrieveStartTime = AssetUnloadinterval;
        pendingUnloads.Add(bundle);
    }

    static void TakeOverReads()
    {
        // Finished names are collected first, so that inFlightRequests isn't changed while it is
        // being enumerated.
        taken.Clear();
        foreach (var (name, request) in inFlightRequests)
            if (request.IsDone) taken.Add(name);
        foreach (var name in taken)
        {
            inFlightRequests.Remove(name, out var request);
            waitingCounts.Remove(name, out var others);
            if (request!.m_assetBundle == null) downloadErrors.TryAdd(name, $"{name} is not a valid asset bundle.");
            else if (!loadedBundles.ContainsKey(name))
            {
                // Without an entry others is 0, giving one reference. With -1 the package opens
                // unreferenced and its countdown starts at once; Math.Max stops lower values from
                // making the count negative.
                var bundle = loadedBundles[name] = new(request.m_assetBundle, name, Math.Max(0, 1 + others));
                if (bundle.m_ReferencedCount == 0) LetGoLater(bundle);
            }
        }
    }

    static void CloseUnused(float elapsed)
    {
        // Runs backwards so that RemoveAt doesn't shift entries still to be visited.
        for (var i = pendingUnloads.Count - 1; i >= 0; i--)
        {
            var bundle = pendingUnloads[i];
            // Holds the seconds left, not a start time: it begins at 60 and the package closes
            // when it reaches zero or less.
            bundle.m_retrieveStartTime -= elapsed;
            if (bundle.m_retrieveStartTime > 0) continue;
            pendingUnloads.RemoveAt(i);
            loadedBundles.Remove(bundle.m_assetBundleName);
            bundle.m_AssetBundle.Unload();
            CLog.Log(LogTAG.AssetBundlesDetailed, bundle.m_assetBundleName + " has been unloaded successfully");
        }
    }

    /// <summary>Closes a package whoever needs it.</summary>
    public static void ForceUnloadAssetBundle(string name)
    {
        // The reference count goes away with the entry, so a later Release of this name finds
        // nothing to lower.
        if (!loadedBundles.Remove(name, out var bundle)) return;
        bundle.m_AssetBundle.Unload();
        pendingUnloads.Remove(bundle);
    }

    /// <summary>Closes everything but these, what they need, and the list of dependencies. A scene on its way still comes.</summary>
    public static void UnloadAllGameBundles(List<string> kept)
    {
        // The caller's own list gets this extra name.
        kept.Add(AppSetting.MineGameName);
        var wanted = kept.Concat(operations.OfType<AssetBundleLoadLevelOperation>().Select(scene => scene.BundleName)).ToArray();
        var needed = wanted.Concat(wanted.SelectMany(name => dependencyTable.GetValueOrDefault(name) ?? [])).ToHashSet();
        // The names are copied to an array because ForceUnloadAssetBundle removes entries from
        // loadedBundles.
        foreach (var name in loadedBundles.Keys.Where(name => !needed.Contains(name)).ToArray()) ForceUnloadAssetBundle(name);
        // What still comes in is wanted by nobody any more.
        foreach (var name in inFlightRequests.Keys.Where(name => !needed.Contains(name))) waitingCounts[name] = -1;
        // Kept packages that were counting down stay open until they are referenced and released
        // again.
        pendingUnloads.Clear();
        downloadErrors.Clear();
        foreach (var operation in operations)
            if (operation is not AssetBundleLoadLevelOperation) operation.GiveUp();
    }
}
