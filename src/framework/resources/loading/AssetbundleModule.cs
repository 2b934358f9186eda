using System.Collections;
using AssetBundles;

namespace GameFramework;

/// <summary>
/// Initialises <see cref="AssetBundleManager"/> with the game's list of dependencies, and loads single assets by bundle and name.
/// Templates are cached, and copied for each request.
/// </summary>
public sealed class AssetbundleModule : GameFrameModule
{
    readonly Dictionary<string, Asset?> assetCache = [];
    readonly Dictionary<string, Sprite> spriteCache = [];
    readonly Dictionary<string, Texture> textureCache = [];

    public override int Priority => ModulePriority.AssetbundleModule;
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }

    public override void Init(object?[] args)
    {
        if (IsInitialized)
        {
            InitCompleted?.Invoke();
            return;
        }
        AssetBundleManager.Initialize();
        UpdateManager.Instance.StartRoutine(LoadManifest());
    }

    IEnumerator LoadManifest()
    {
        yield return AssetBundleManager.LoadManifest(AppSetting.MineGameName);
        IsInitialized = true;
        yield return null;
        yield return null;
        CLog.AssetBundlesLog("AssetbundleModule初始化完成");
        InitCompleted?.Invoke();
    }

    public override void Shutdown()
    {
        assetCache.Clear();
        spriteCache.Clear();
        // These textures are copies of sprites. Closing their bundles doesn't dispose of them.
        foreach (var texture in textureCache.Values) texture.Dispose();
        textureCache.Clear();
        AssetBundleManager.Shutdown();
        IsInitialized = false;
    }

    /// <summary>Loads an asset from a bundle. The name of the bundle must be complete, with its extension.</summary>
    public async Task<T?> LoadAssetTask<T>(string bundle, string? assetName) where T : Asset
    {
        var operation = AssetBundleManager.LoadAssetAsync(bundle, assetName ?? "", typeof(T));
        // If the game ends, the manager is destroyed, and this task never continues.
        await Wait.For(operation, AssetBundleManager.Instance);
        var asset = operation.GetAsset<T>();
        if (asset == null) CLog.Error($"加载资源失败:{bundle}  AssName:{assetName}");
        return asset;
    }

    public Task<T?> LoadAsset<T>(string assetBundleName, string? assetName) where T : Asset =>
        LoadAssetTask<T>(ResourcesModule.GetBundleName(assetBundleName), assetName);

    [KnownOutside] public async void SynLoadAsset<T>(string assetBundleName, string? assetName, Action<T?>? result) where T : Asset
    {
        var found = await GetCachedOrLoad<T>(ResourcesModule.GetBundleName(assetBundleName), assetName);
        result?.Invoke(found);
    }

    async Task<T?> GetCachedOrLoad<T>(string bundle, string? assetName) where T : Asset
    {
        var key = bundle + assetName;
        if (assetCache.GetValueOrDefault(key) is { IsAlive: true } known) return known as T;
        var asset = await LoadAssetTask<T>(bundle, assetName);
        assetCache[key] = asset;
        return asset;
    }

    /// <summary>Loads a template and returns a copy of it. Throws if there is no such template.</summary>
    public async Task<SceneObject> LoadPrefab(string assetBundleName, string? assetName = null)
    {
        if (string.IsNullOrEmpty(assetName)) assetName = Asset.GetLastPartOfPath(assetBundleName);
        var template = await GetCachedOrLoad<Template>(ResourcesModule.GetBundleName(assetBundleName + ".prefab"), assetName)
            ?? throw new GameFrameworkException($"There is no template '{assetBundleName}'.");
        var copy = template.Instantiate();
        Utils.ResetShader(copy);
        return copy;
    }

    /// <summary>Loads a template and calls back with a copy of it. If there is no such template, logs an error and never calls back.</summary>
    public async void SynLoadPrefab(string assetBundleName, Action<SceneObject>? result, string? assetName = null)
    {
        SceneObject copy;
        try { copy = await LoadPrefab(assetBundleName, assetName); }
        catch (GameFrameworkException) { return; }
        result?.Invoke(copy);
    }

    [KnownOutside] public Task<SpriteAtlas?> LoadSpriteAtlas(string assetBundleName) =>
        LoadAsset<SpriteAtlas>(UIAtlas.GetPath(assetBundleName), Asset.GetLastPartOfPath(assetBundleName));
    [KnownOutside]
    public void SynLoadSpriteAtlas(string name, Action<SpriteAtlas?>? result) => SynLoadAsset(UIAtlas.GetPath(name), Asset.GetLastPartOfPath(name), result);
    [KnownOutside] public Task<Material?> LoadMaterial(string assetBundleName) =>
        LoadAsset<Material>(GetMaterialPath(assetBundleName), Asset.GetLastPartOfPath(assetBundleName));
    [KnownOutside]
    public void SynLoadMaterial(string name, Action<Material?>? result) => SynLoadAsset(GetMaterialPath(name), Asset.GetLastPartOfPath(name), result);

    static string GetMaterialPath(string name) => $"Materials/{name}.mat";

    /// <summary>Loads a scene. The task completes when the scene is running.</summary>
    [KnownOutside] public async Task LoadScene(string sceneName, bool isAdditive = false, Action<float>? cbProgress = null) =>
        await Wait.For(Routine.Start(SceneLoading.LoadScene(SceneLoading.GetBundleName(sceneName), Asset.GetLastPartOfPath(sceneName), isAdditive,
            progress => cbProgress?.Invoke(progress))));

    [KnownOutside] public async void SynLoadScene(string sceneName, bool isAdditive, Action<string>? complete, Action<float>? cbProgress = null)
    {
        await LoadScene(sceneName, isAdditive, cbProgress);
        complete?.Invoke(Scenes.Active.Name);
    }

    public Sprite? GetSprite(string key) => spriteCache.GetValueOrDefault(key) is { Texture.IsAlive: true } sprite ? sprite : null;
    public void AddSprite(string key, Sprite sprite) => spriteCache[key] = sprite;
    [KnownOutside] public Texture? GetTexture2D(string key) => textureCache.GetValueOrDefault(key);
    [KnownOutside] public void AddGetTexture2D(string key, Texture texture) => textureCache[key] = texture;
}
