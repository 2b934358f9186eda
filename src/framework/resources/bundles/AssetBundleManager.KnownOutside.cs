/*
 * Sets where remote bundles come from, closes bundles in bulk and reports on the open ones. The
 * address setters only build BaseDownloadingURL. Bulk closing and the report work on the shared
 * bundle records, where Loaded is an open bundle and Request a read in progress. Closing also ends
 * waiting operations, so routines that yield them continue without a bundle.
 */
using System.Globalization;

namespace AssetBundles;

// Members that only other games need.
public sealed partial class AssetBundleManager
{
    /// <summary>
    /// The address must end with a slash, because the platform name is appended directly.
    /// </summary>
    [KnownOutside] public static void SetSourceAssetBundleURL(string address) => BaseDownloadingURL = $"{address}{AppSetting.PlatformName}/";
    [KnownOutside] public static void SetSourceAssetBundleDirectory(string relativePath) => BaseDownloadingURL = $"file://{App.ContentFolder}{relativePath}";

    [KnownOutside] public static void SetDevelopmentAssetBundleServer()
    {
        if (Assets.Find<TextAsset>("AssetBundleServerURL")?.Text.Trim() is { Length: > 0 } address) SetSourceAssetBundleURL(address);
        else Log.Error("Development Server URL could not be found.");
    }

    /// <summary>
    /// Closes all bundles except the given ones, their dependencies, and the list of dependencies. Scenes that are being loaded are still completed.
    /// </summary>
    [KnownOutside] public static void UnloadAllGameBundles(List<string> kept)
    {
        // This changes the caller's list.
        kept.Add(AppSetting.MineGameName);
        var wanted = kept.Concat(operations.OfType<AssetBundleLoadLevelOperation>().Select(static scene => scene.BundleName))
            .Select(static name => bundles.GetValueOrDefault(name)).OfType<BundleRecord>().ToArray();
        // One level is enough, because Dependencies is filled from GetAllDependencies.
        var needed = wanted.Concat(wanted.SelectMany(static record => record.Dependencies)).ToHashSet();
        foreach (var record in bundles.Values)
        {
            // Kept records lose their error too; GetLoadedAssetBundle returns null for a bundle as
            // long as its own error is set.
            record.Error = null;
            if (needed.Contains(record)) continue;
            Close(record);
            // If the bundle is still being read, nothing refers to it any more when it is open.
            record.Request?.References = 0;
        }
        // A kept bundle without references now stays open until a reference is taken and released
        // again.
        pendingUnloads.Clear();
        foreach (var operation in operations)
            if (operation is not AssetBundleLoadLevelOperation) operation.EndWithoutBundle();
    }

    [KnownOutside] public static DebugReport GetDebugReport()
    {
        var open = bundles.Values.Where(static record => record.Loaded != null).Select(CreateDebugInfo).ToList();
        return new() { FrameCount = (int)Clock.FrameCount, BundleCount = open.Count, ProviderInfos = open };
    }

    /// <summary>
    /// Needs an open record, which the filter in GetDebugReport ensures.
    /// </summary>
    static DebugProviderInfo CreateDebugInfo(BundleRecord record) => new()
    {
        BundleName = record.Name,
        SpawnTime = record.Loaded!.m_SpawnTime.ToString(CultureInfo.InvariantCulture),
        RefCount = record.Loaded.m_ReferencedCount,
        DependCount = record.Dependencies.Length,
        DependBundleInfos = [.. record.Dependencies.Select(static dependency => CreateDebugInfo(dependency.Name))],
    };

    /// <summary>
    /// GetLoadedAssetBundle also returns null while a dependency of this bundle is being read, so
    /// an open bundle can be reported as Missing.
    /// </summary>
    static DependBundle CreateDebugInfo(string name) => GetLoadedAssetBundle(name, out _, out _) is { } bundle
        ? new() { BundleName = name, RefCount = bundle.m_ReferencedCount }
        : new() { BundleName = name, Status = DependBundle.Missing };
}
