/*
 * Builds a snapshot of the open packages for debugging, from the tables that reference counting
 * maintains. GetDebugReport describes each open package, and each of those lists its dependencies
 * by name with their own state. Nothing is changed by it.
 */
using System.Globalization;

namespace AssetBundles;

// For debugging.
public sealed partial class AssetBundleManager
{
    public static DebugReport GetDebugReport() => new()
    {
        FrameCount = (int)Clock.FrameCount,
        BundleCount = loadedBundles.Count,
        ProviderInfos = [.. loadedBundles.Values.Select(Describe)],
    };

    static DebugProviderInfo Describe(LoadedAssetBundle bundle)
    {
        var dependencies = dependencyTable.GetValueOrDefault(bundle.m_assetBundleName) ?? [];
        return new()
        {
            BundleName = bundle.m_assetBundleName,
            SpawnTime = bundle.m_SpawnTime.ToString(CultureInfo.InvariantCulture),
            RefCount = bundle.m_ReferencedCount,
            DependCount = dependencies.Length,
            DependBundleInfos = [.. dependencies.Select(Describe)],
        };
    }

    /// <summary>
    /// Missing also covers an open dependency that itself waits for another read, since
    /// GetLoadedAssetBundle returns null then.
    /// </summary>
    static DependBundle Describe(string name) => GetLoadedAssetBundle(name, out _, out _) is { } bundle
        ? new() { BundleName = name, RefCount = bundle.m_ReferencedCount }
        : new() { BundleName = name, Status = DependBundle.Missing };
}
