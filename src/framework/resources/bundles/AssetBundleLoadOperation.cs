namespace AssetBundles;

/// <summary>Waits for a bundle and then loads something from it. Routines can yield this operation.</summary>
public abstract class AssetBundleLoadOperation(string bundleName) : IOperation
{
    string? error;

    internal string BundleName => bundleName;
    public bool IsDone { get; private set; }
    public abstract float Progress { get; }

    /// <summary>Advances the operation. Called every frame until it returns false, when the operation has ended.</summary>
    internal bool Update()
    {
        if (IsDone) return false;
        var bundle = AssetBundleManager.GetLoadedAssetBundle(bundleName, out error, out var isPending);
        if (bundle != null) IsDone = TryCompleteLoading(bundle);
        else if (error != null)
        {
            Log.Error(error);
            IsDone = true;
        }
        // The bundle isn't being read, so it will never be loaded.
        else if (!isPending && !AssetBundleManager.IsBundleBeingRead(bundleName)) IsDone = true;
        return !IsDone;
    }

    /// <summary>Ends the operation without a bundle, so that callers waiting for it continue.</summary>
    internal void EndWithoutBundle() => IsDone = true;

    /// <summary>Loads from the open bundle. Called every frame until it returns true, when everything is loaded.</summary>
    private protected abstract bool TryCompleteLoading(LoadedAssetBundle bundle);
}

public sealed class AssetBundleLoadOperationFull(string bundleName) : AssetBundleLoadOperation(bundleName)
{
    LoadedAssetBundle? bundle;

    public override float Progress => bundle != null ? 1 : AssetBundleManager.GetReadProgress(BundleName);
    public LoadedAssetBundle? GetAssetBundle() => bundle;

    private protected override bool TryCompleteLoading(LoadedAssetBundle loaded)
    {
        bundle = loaded;
        return true;
    }
}

public sealed class AssetBundleLoadLevelOperation(string bundleName, string levelName, bool isAdditive) : AssetBundleLoadOperation(bundleName)
{
    SceneLoad? load;

    public override float Progress => load?.Progress ?? 0;
    /// <summary>Whether the scene has been loaded. Also false if loading failed.</summary>
    public bool HasScene => load is { IsDone: true, Failed: false };

    private protected override bool TryCompleteLoading(LoadedAssetBundle bundle)
    {
        load ??= Scenes.Load(levelName, isAdditive);
        return load.IsDone;
    }
}

public class AssetBundleLoadAssetOperation(string bundleName, string assetName, Type type) : AssetBundleLoadOperation(bundleName)
{
    Asset? asset;

    public override float Progress => IsDone ? 1 : 0;
    public T? GetAsset<T>() where T : Asset => asset as T;

    private protected override bool TryCompleteLoading(LoadedAssetBundle bundle)
    {
        asset = bundle.m_AssetBundle.Load(type, assetName);
        return true;
    }
}

/// <summary>Loads the list of dependencies between bundles, and passes it to <see cref="AssetBundleManager"/>.</summary>
public sealed class AssetBundleLoadManifestOperation(string bundleName)
    : AssetBundleLoadAssetOperation(bundleName, "AssetBundleManifest", typeof(PackageManifest))
{
    private protected override bool TryCompleteLoading(LoadedAssetBundle bundle)
    {
        base.TryCompleteLoading(bundle);
        AssetBundleManager.AssetBundleManifestObject = GetAsset<PackageManifest>();
        return true;
    }
}
