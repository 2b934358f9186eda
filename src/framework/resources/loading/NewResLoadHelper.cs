/*
 * Gives static access to PackageResourcesModule, adding the folders and extensions that the short
 * names leave out. Requests that read IsInUse reach the module only while content packages are in
 * use; otherwise they return null and their callback isn't called. Results come as handles, either
 * at once with a later callback or through a task.
 */
namespace GameFramework;

/// <summary>
/// Loads assets by path through <see cref="PackageResourcesModule"/>. While <see cref="AppSetting.UseNewRes"/> is off, logs an error instead.
/// </summary>
[KnownOutside]
public static class NewResLoadHelper
{
    static PackageResourcesModule Module => GameFrameEntry.GetModule<PackageResourcesModule>();

    /// <summary>
    /// Reading this property has a side effect: it logs an error while bundles are in use. Read it
    /// once per request, or the error appears repeatedly.
    /// </summary>
    static bool IsInUse
    {
        get
        {
            if (IContentLoader.Current.UsesBundles) CLog.Error("当前使用的是旧资源加载，请使用ResLoadHelper");
            return !IContentLoader.Current.UsesBundles;
        }
    }

    public static AssetHandle? LoadAsset(string path, Action<AssetHandle>? onComplete, params object?[] args) =>
        IsInUse ? Module.LoadAsset(path, onComplete, args) : null;
    /// <summary>
    /// The check is left to LoadPrefabOri, which takes a full path: "Hero" becomes "Prefabs/Hero"
    /// here.
    /// </summary>
    public static AssetHandle? LoadPrefab(string name, Action<AssetHandle>? onComplete, params object?[] args) =>
        LoadPrefabOri("Prefabs/" + name, onComplete, args);
    public static AssetHandle? LoadPrefabOri(string path, Action<AssetHandle>? onComplete, params object?[] args) =>
        IsInUse ? Module.LoadPrefab(path, onComplete, args) : null;
    public static AssetHandle? LoadMaterial(string name, Action<AssetHandle>? onComplete, params object?[] args) =>
        LoadAsset($"Materials/{name}.mat", onComplete, args);
    /// <summary>
    /// Adds only the folder, while LoadTextureAsync also adds the extension: "icon" becomes
    /// "Textures/icon" here and "Textures/icon.png" there.
    /// </summary>
    public static void LoadTexture(string name, Action<AssetHandle>? onComplete, params object?[] args) => LoadAsset("Textures/" + name, onComplete, args);

    public static SceneHandle? LoadScene(string sceneName, Action<SceneHandle>? onComplete = null, int mode = 0, LoadProgressHandler? progress = null) =>
        IsInUse ? Module.LoadScene(sceneName, onComplete, mode, progress) : null;

    public static AllAssetsHandle? LoadAllAssets(string location, Action<AllAssetsHandle>? onComplete) =>
        IsInUse ? Module.LoadAllAssets(location, onComplete) : null;

    /// <summary>
    /// The callback receives the atlas itself, so the handle is available only as the return value.
    /// </summary>
    public static AssetHandle? LoadSpriteAtlas(string atlas, Action<SpriteAtlas?>? result) =>
        IsInUse ? Module.LoadSpriteAtlas(atlas, handle => result?.Invoke(handle.GetAssetObject<SpriteAtlas>())) : null;

    /// <summary>
    /// The atlas path is converted to lower case before the request, while the other methods here
    /// pass their paths with the case unchanged.
    /// </summary>
    public static async Task<AssetHandle?> LoadSpriteAtlasAsync(string uiAtlasName) =>
        IsInUse ? await Module.LoadAssetAsync<SpriteAtlas>(UIAtlas.GetPath(uiAtlasName).ToLowerInvariant()) : null;

    public static async Task<AssetHandle?> LoadTextureAsync(string location) =>
        IsInUse ? await Module.LoadAssetAsync<Texture>($"Textures/{location}.png") : null;
    /// <summary>
    /// While bundles are in use, the task is already complete when it is returned, with null as its
    /// result.
    /// </summary>
    public static async Task<AssetHandle?> LoadAssetAsync<T>(string location) where T : Asset => IsInUse ? await Module.LoadAssetAsync<T>(location) : null;

    public static AssetHandle? LoadAssetSync<T>(string location) where T : Asset => Module.LoadAssetSync<T>(location);
    public static void UnloadUnusedAssets() => Module.UnloadUnusedAssets();
}
