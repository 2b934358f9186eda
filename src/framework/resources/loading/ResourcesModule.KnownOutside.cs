using AssetBundles;

namespace GameFramework;

// Members that only other games need.
public sealed partial class ResourcesModule
{
    const string ConfigBundle = "data/config";

    [KnownOutside] public bool CheckLocalAssetHave(string name) => bundleServices?.CheckHaveLocalAsset(name) == true;

    /// <summary>
    /// Downloads a bundle. Returns the ID of the download, or -1 if the bundle is already stored locally. A new download always has
    /// priority 0. Only if the bundle is already waiting to be downloaded, its priority changes to <paramref name="priority"/>.
    /// </summary>
    [KnownOutside] public int DownloadAsset(string name, int priority)
    {
        if (CheckLocalAssetHave(name))
        {
            CLog.AssetBundlesLog("不进行资源下载-因为资源已经存在与本地=" + name);
            return -1;
        }
        var info = bundleServices?.GetAssetBundleInfo(name) ?? new(name, "");
        var downloads = DownloadManager.Instance;
        var known = downloads.HaveDownTask(info.RemoteURL);
        // A removed download is still registered under its address, so check whether it exists.
        if (!downloads.HaveDownTask(known)) return downloads.AddDownload(info.LocalPath, info.RemoteURL);
        ChangeDownloadPriority(known, priority);
        CLog.AssetBundlesLog("资源已经在等待下载中" + name);
        return known;
    }

    [KnownOutside] public void ChangeDownloadPriority(int serialId, int priority)
    {
        if (DownloadManager.Instance.HaveDownTask(serialId)) DownloadManager.Instance.ChangeDownTaskPriority(serialId, priority);
    }

    [KnownOutside] public void UnloadAtlasForce(string atlas)
    {
        var name = GetBundleName(UIAtlas.GetPath(atlas));
        var record = GetBundleInfo(name);
        if (record == null) CLog.Warning("图集资源未通过ResourcesModule加载，跳过此步骤");
        else record.Users = 0;
        UnloadUnusedBundle(record);
        AssetBundleManager.ForceUnloadAssetBundle(name);
    }

    [KnownOutside] public void UnloadAllAssetBundle(string[] kept) => UnloadAllAssetBundle(kept.ToList());

    /// <summary>Closes all bundles except the given ones and the one with the tables.</summary>
    [KnownOutside] public void UnloadAllAssetBundle(List<string> kept)
    {
        CLog.AssetBundlesLog("ResourcesModule:开始卸载所有资源");
        kept.Add(ConfigBundle);
        var names = new List<string>();
        foreach (var name in kept.Select(GetBundleName))
            if (names.Contains(name)) CLog.AssetBundlesLog($"ResourcesModule:资源重复[{name}]");
            else
            {
                CLog.AssetBundlesLog($"ResourcesModule:保留资源[{name}]");
                names.Add(name);
            }
        CLog.AssetBundlesLog($"ResourcesModule：开始卸载资源异常，_loaderCache个数[{_loaderCache.Count}]和_loadedAssetBundle个数[{_loadedAssetBundle.Count}]");
        var waiting = newRequests.Concat(waitQueue).OfType<SceneLoader>()
            .Concat<ResLoader>(_loaderCache.Values.OfType<AssetResLoader>().Where(loader => loader.onComplete != null && names.Contains(loader.bundleName)))
            .ToArray();
        // A scene that is being loaded continues to load, but its loader must not handle new requests.
        var unwanted = _loaderCache.Where(pair => !names.Contains(pair.Key) || pair.Value is SceneLoader { state: LoadState.State_Loading });
        foreach (var (name, loader) in unwanted.ToArray())
        {
            DetachRecordFromBundle(GetBundleInfo(name));
            _loadedAssetBundle.Remove(name);
            _loaderCache.Remove(name);
        }
        StopAllLoading();
        AssetBundleManager.UnloadAllGameBundles(names);
        foreach (var loader in waiting)
        {
            (loader as AssetResLoader)?.ResetAfterCancel();
            AddNewRequest(loader);
        }
    }
}
