using AssetBundles;

namespace GameFramework;

// Letting go.
public sealed partial class ResourcesModule
{
    public ResourcesInfo? GetBundleInfo(string name) => _loadedAssetBundle.GetValueOrDefault(name);

    public void UnloadUnusedBundle(string path)
    {
        var name = NameOf(path);
        if (GetBundleInfo(name) is { } record) UnloadUnusedBundle(record);
        else CLog.Warning($"卸载资源失败，未找到资源：[{name}]");
    }

    /// <summary>Closes the package some time later, unless others need it.</summary>
    public void UnloadUnusedBundle(ResourcesInfo? record)
    {
        if (record == null) return;
        CLog.AssetBundlesLog($"准备卸载资源：[{record.bundleName}]");
        if (record.released)
        {
            CLog.Warning($"卸载资源失败,资源已经被释放了[{record.bundleName}]");
            return;
        }
        record.Release(true);
        if (GetBundleInfo(record.bundleName) == record) _loadedAssetBundle.Remove(record.bundleName);
    }

    public void UnloadAtlasForce(string atlas)
    {
        var name = NameOf(AppSetting.UIAtlasDir + atlas + Atlas);
        var record = GetBundleInfo(name);
        if (record == null) CLog.Warning("图集资源未通过ResourcesModule加载，跳过此步骤");
        UnloadUnusedBundle(record);
        AssetBundleManager.ForceUnloadAssetBundle(name);
    }

    public void UnloadAllAssetBundle(string[] kept) => UnloadAllAssetBundle(kept.ToList());

    /// <summary>Closes every package but these and the tables.</summary>
    public void UnloadAllAssetBundle(List<string> kept)
    {
        CLog.AssetBundlesLog("ResourcesModule:开始卸载所有资源");
        kept.Add(ConfigBundle);
        var names = new List<string>();
        foreach (var name in kept.Select(NameOf))
            if (names.Contains(name)) CLog.AssetBundlesLog($"ResourcesModule:资源重复[{name}]");
            else
            {
                CLog.AssetBundlesLog($"ResourcesModule:保留资源[{name}]");
                names.Add(name);
            }
        CLog.AssetBundlesLog($"ResourcesModule：开始卸载资源异常，_loaderCache个数[{_loaderCache.Count}]和_loadedAssetBundle个数[{_loadedAssetBundle.Count}]");
        // A loader that is stopped halfway would never answer again.
        foreach (var (name, loader) in _loaderCache.Where(pair => !names.Contains(pair.Key) || pair.Value.state == LoadState.State_Loading).ToArray())
        {
            Forget(GetBundleInfo(name));
            _loadedAssetBundle.Remove(name);
            _loaderCache.Remove(name);
        }
        StopLoading();
        AssetBundleManager.UnloadAllGameBundles(names);
    }

    /// <summary>The record's package goes with all others: whoever lets go of it later must not let go of a new one of that name.</summary>
    static void Forget(ResourcesInfo? record)
    {
        if (record != null) record.onUnloaded = null;
    }
}
