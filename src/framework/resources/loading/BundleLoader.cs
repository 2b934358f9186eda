/*
 * Implements content loading for games that use asset bundles, mostly by forwarding to two modules
 * that are looked up at each use. Configuration, general assets and windows go through
 * ResourcesModule and its records, while template copies and sounds go through AssetbundleModule.
 * Callbacks are adapted on the way, so that callers receive a plain asset, copy or task. What is
 * kept loaded for windows and sounds is released by path, so the same path must be passed to load
 * and release.
 */
using AssetBundles;

namespace GameFramework;

/// <summary>Loads content through <see cref="ResourcesModule"/>, and single assets through <see cref="AssetbundleModule"/>.</summary>
sealed class BundleLoader : IContentLoader
{
    const string ConfigBundle = "data/config", TemplateEnding = ".prefab";

    static ResourcesModule Resources => GameFrameEntry.GetModule<ResourcesModule>();
    static AssetbundleModule Assets => GameFrameEntry.GetModule<AssetbundleModule>();

    public bool UsesBundles => true;

    public GameFrameModule[] GetModules() => [Assets, Resources];
    public void Update(float elapse, float realElapse) => Resources.Update(elapse, realElapse);

    public void LoadScene(string name, Action loaded)
    {
        Resources.LoadScene(name, _ => loaded());
        // This extra update follows the request directly, so that it needn't wait for the regular
        // update of the next frame.
        GameFrameEntry.ResourcesModuleUpdate(Clock.Delta, Clock.UnscaledDelta);
    }

    public async Task LoadConfig(IGameStart game, Action<ResourcesInfo?> initConfig)
    {
        // Turns the callback into a task. SetResult throws if it is called twice, so the load must
        // call back only once.
        var loaded = new TaskCompletionSource<ResourcesInfo?>();
        ResLoadHelper.LoadAsset(ConfigBundle, loaded.SetResult);
        initConfig(await loaded.Task);
    }

    public bool HasTables => ConfigRead.configRes != null;
    /// <summary>
    /// Call this only while HasTables is true, because configRes is used without a check for null.
    /// An unknown table name gives null.
    /// </summary>
    public string? FindTableText(string name) => ConfigRead.configRes!.LoadAsset<TextAsset>(name)?.Text;

    public void LoadAsset(string path, bool isUrgent, Action<Asset?> loaded)
    {
        // Don't wait for the next frame if the asset is already loaded: until then, new entries of a list would show the sprite of their template.
        if (isUrgent || Resources.GetBundleInfo(ResourcesModule.GetBundleName(path)) != null) ResLoadHelper.LoadAssetNow(path, OnLoaded);
        else ResLoadHelper.LoadAsset(path, OnLoaded);

        // A missing record and a record without a bundle both count as a failed load, and give
        // null.
        void OnLoaded(ResourcesInfo? record) => loaded(record?.MyAssetBundle == null ? null : record.mainObject);
    }

    public Task<Texture?> LoadTexture(string name) => LoadHelper.LoadTexture(name);
    public Task<Sprite?> LoadSprite(string name) => LoadHelper.LoadSprite(name);
    public Task<Sprite?> LoadSpriteForAll(string path) => LoadHelper.LoadSpriteForAll(path);

    public void LoadTemplateCopy(string path, Action<SceneObject> loaded) => Assets.SynLoadPrefab(path, loaded);
    public Task<SceneObject> LoadTemplateCopy(string path) => Assets.LoadPrefab(path);

    public AssetHandle? LoadWindowCopy(string path, Func<SceneObject?> parent, bool isActive, Action<SceneObject?, ResourcesInfo?> loaded)
    {
        // The parent is asked for only after the template has loaded, so the copy goes below the
        // object that is current then. No handle exists for bundles, so the method returns null
        // and the release relies on the path.
        Resources.LoadPrefab(path, record => loaded(record?.Instantiate(parent(), isActive), record));
        return null;
    }

    public void ReleaseWindowTemplate(string path, AssetHandle? handle) => Resources.UnloadUnusedBundle(path + TemplateEnding);

    /// <summary>
    /// The asset name is the file name up to its first dot: "sound/click.low.mp3" looks for "click"
    /// in the bundle.
    /// </summary>
    public Task<SoundClip?> LoadSound(string path) => Assets.LoadAssetTask<SoundClip>(ResourcesModule.GetBundleName(path),
        Asset.GetLastPartOfPath(path).Split('.')[0]);
    public void ReleaseSound(string path) => AssetBundleManager.UnloadAssetBundle(ResourcesModule.GetBundleName(path));

    public string GetSdkSoundPath(string path)
    {
        var nameStart = path.LastIndexOf('/') + 1;
        // Only the folders become lower case: "Sound/Hero/Hit.wav" gives "sound/hero/Hit.wav".
        // Without a slash, LastIndexOf returns -1, nameStart is 0, and the name stays as it is.
        var file = path[..nameStart].ToLowerInvariant() + path[nameStart..];
        var raw = Resources.bundleServices?.GetRawAssetInfo(file);
        // Uses the local path only for a file that is known and lies outside the application. An
        // unknown file gets the path inside the application's content, as a built-in one does.
        var found = raw is { IsInAPP: false } ? raw.LocalPath : $"{AppSetting.PlatformName}/{KeywordEncryption.GetValue(AppSetting.MineGameName)}/{file}";
        CLog.AudioLog("SDK加载音频路径：" + found);
        return found;
    }
}
