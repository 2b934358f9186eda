/*
 * Forwards static load calls to ResourcesModule, or to AssetbundleModule for sprite atlases, after
 * adding the folder or extension that some kinds of asset need. IsInUse guards the calls: while
 * bundles are off, nothing is requested, the callback never runs, and methods with a result return
 * null or a finished task holding null. The folder helpers end in LoadAsset or LoadPrefabOri, so
 * they need no check of their own.
 */
namespace GameFramework;

/// <summary>Loads assets by path through <see cref="ResourcesModule"/>. While <see cref="AppSetting.UseNewRes"/> is on, logs an error instead.</summary>
public static class ResLoadHelper
{
    static ResourcesModule Module => GameFrameEntry.GetModule<ResourcesModule>();

    /// <summary>
    /// Logs an error on each failed check, so read it once per request.
    /// </summary>
    static bool IsInUse
    {
        get
        {
            if (!IContentLoader.Current.UsesBundles) CLog.Error("当前使用的是新资源加载，请使用NewResLoadHelper");
            return IContentLoader.Current.UsesBundles;
        }
    }

    public static ResLoader? LoadAsset(string path, LoadAssetCompleteHandler? completed, params object?[] args) =>
        IsInUse ? Module.LoadAsset(path, completed, args) : null;

    /// <summary>
    /// The module only lower-cases this path, so it must already end with AppSetting.ExtName, which
    /// LoadAsset appends.
    /// </summary>
    [KnownOutside] public static void LoadAssetNoExtName(string path, LoadAssetCompleteHandler? completed, params object?[] args)
    {
        if (IsInUse) Module.LoadAssetNoExtName(path, completed, args);
    }

    /// <summary>Loads an asset before all waiting requests.</summary>
    public static void LoadAssetNow(string path, LoadAssetCompleteHandler? completed, params object?[] args)
    {
        if (IsInUse) Module.LoadBundleAsset(path, completed, args);
    }

    /// <summary>
    /// The module adds ".prefab" and the bundle extension: "Hero" becomes "Prefabs/Hero", then
    /// "prefabs/hero.prefab" plus AppSetting.ExtName.
    /// </summary>
    public static void LoadPrefab(string name, LoadAssetCompleteHandler? completed, params object?[] args) => LoadPrefabOri("Prefabs/" + name, completed, args);

    public static void LoadPrefabOri(string path, LoadAssetCompleteHandler? completed, params object?[] args)
    {
        if (IsInUse) Module.LoadPrefab(path, completed, args);
    }

    [KnownOutside] public static void LoadModelPrefab(string name, LoadAssetCompleteHandler? completed, params object?[] args) =>
        LoadPrefabOri("Model/" + name, completed, args);
    [KnownOutside]
    public static void LoadTexture(string name, LoadAssetCompleteHandler? completed, params object?[] args) => LoadAsset("Textures/" + name, completed, args);
    /// <summary>
    /// Appends ".mat", so the name comes without it; LoadTexture adds only its folder.
    /// </summary>
    public static void LoadMaterial(string name, LoadAssetCompleteHandler? completed, params object?[] args) =>
        LoadAsset($"Materials/{name}.mat", completed, args);

    public static void LoadScene(string sceneName, LoadAssetCompleteHandler? completed = null, bool additive = false, LoadProgressHandler? progress = null)
    {
        if (IsInUse) Module.LoadScene(sceneName, completed, additive, progress);
    }

    [KnownOutside] public static void LoadSpriteAtlas(string atlas, Action<SpriteAtlas?>? result)
    {
        if (IsInUse) GameFrameEntry.GetModule<AssetbundleModule>().SynLoadSpriteAtlas(atlas, result);
    }

    [KnownOutside] public static Task<SpriteAtlas?> LoadSpriteAtlasAsync(string uiAtlasName) =>
        IsInUse ? GameFrameEntry.GetModule<AssetbundleModule>().LoadSpriteAtlas(uiAtlasName) : Task.FromResult<SpriteAtlas?>(null);
}
