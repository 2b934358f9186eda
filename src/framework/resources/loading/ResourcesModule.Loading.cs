namespace GameFramework;

// What callers ask for. A path becomes the name of a package by its kind.
public sealed partial class ResourcesModule
{
    const string Prefab = ".prefab", Atlas = ".spriteatlas";

    static string NameOf(string path) => path.ToLowerInvariant() + AppSetting.ExtName;

    public ResLoader LoadAsset(string path, LoadAssetCompleteHandler? completed, params object?[] args) => LoadAssetNoExtName(NameOf(path), completed, args);
    public ResLoader LoadPrefab(string path, LoadAssetCompleteHandler? completed, params object?[] args) => LoadAsset(path + Prefab, completed, args);

    public ResLoader LoadAssetNoExtName(string path, LoadAssetCompleteHandler? completed, params object?[] args)
    {
        var loader = Ask(path.ToLowerInvariant(), completed, args);
        Ask(loader);
        return loader;
    }

    /// <summary>Begins at once, whatever else waits.</summary>
    public ResLoader LoadBundleAsset(string path, LoadAssetCompleteHandler? completed, params object?[] args)
    {
        var loader = Ask(NameOf(path), completed, args);
        var wasLoading = loader.state == LoadState.State_Loading;
        loader.Start(true);
        // One that was under way goes on by itself; a second reading would hold the package for ever.
        if (loader.state == LoadState.State_Loading && (!wasLoading || waitQueue.Remove(loader))) loader.LoadBundle();
        return loader;
    }

    ResLoader Ask(string name, LoadAssetCompleteHandler? completed, object?[] args)
    {
        var loader = GetLoader(name, AssetKind);
        loader.onComplete += completed;
        loader.loadArgs = args;
        return loader;
    }

    /// <summary>The scene is named like the end of its path. Callers hear of the end, not of a failure; the log tells that.</summary>
    public ResLoader LoadScene(string path, LoadAssetCompleteHandler? completed = null, bool additive = false, LoadProgressHandler? progress = null)
    {
        var loader = (SceneLoader)GetLoader(SceneLoading.BundleOf(path), SceneKind);
        loader.onComplete += completed;
        loader.sceneName = SceneLoading.NameOf(path);
        loader.additive = additive;
        loader.onProgress += progress;
        Ask(loader);
        return loader;
    }

    public bool CheckLocalAssetHave(string name) => bundleServices?.CheckHaveLocalAsset(name) == true;
}
