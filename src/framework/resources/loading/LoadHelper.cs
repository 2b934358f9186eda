/*
 * Builds bundle paths and asset names from short names and passes them to AssetbundleModule. The
 * variants with a callback first take an ID from a shared counter and report it, then start the
 * load and pass the same ID to the callback. The variants that return a task need no ID. Sprites
 * and textures cut from an atlas are created here, and kept in the module's caches for later
 * calls.
 */
namespace GameFramework;

/// <summary>Loads assets through <see cref="AssetbundleModule"/>, either as a task, or with a callback that receives the ID of the load.</summary>
[KnownOutside]
public static class LoadHelper
{
    static int loadId;

    static AssetbundleModule Module => GameFrameEntry.GetModule<AssetbundleModule>();

    static int CreateLoadId(Action<int>? reportId)
    {
        // The first ID is 1. After 2147483646 the counter goes back to 0, so it never overflows
        // into negative numbers.
        loadId = loadId == int.MaxValue - 1 ? 0 : loadId + 1;
        // The ID is reported before the load starts, because a cached asset can reach the callback
        // before the loading method returns.
        reportId?.Invoke(loadId);
        return loadId;
    }

    /// <summary>
    /// Cuts at the first dot, so "icon.big.png" becomes "icon"; RemoveLastExtension makes it
    /// "icon.big".
    /// </summary>
    static string RemoveExtensions(string name) => name.Split('.')[0];
    static string RemoveLastExtension(string name) => name.LastIndexOf('.') is >= 0 and var dot ? name[..dot] : name;
    static string GetTexturePath(string name) => $"Textures/{name}.png";

    public static void LoadAsset<T>(string assetBundleName, Action<int, T?>? CallBack, Action<int>? LoadTakId = null, string assetName = "") where T : Asset
    {
        var id = CreateLoadId(LoadTakId);
        // This path looks in the module's cache of assets first, whereas the variant that returns
        // a task asks AssetBundleManager each time.
        Module.SynLoadAsset<T>(assetBundleName, GetAssetName(assetBundleName, assetName), asset => CallBack?.Invoke(id, asset));
    }

    public static Task<T?> LoadAsset<T>(string assetBundleName, string assetName = "") where T : Asset =>
        Module.LoadAsset<T>(assetBundleName, GetAssetName(assetBundleName, assetName));

    /// <summary>
    /// An empty name selects the asset named like the bundle's file: "ui/icon.png" gives "icon".
    /// </summary>
    static string GetAssetName(string bundle, string name) => name.Length > 0 ? name : RemoveExtensions(Asset.GetLastPartOfPath(bundle));

    public static void LoadTexture(string assetBundleName, Action<int, Texture?>? CallBack, Action<int>? LoadTakId = null)
    {
        var id = CreateLoadId(LoadTakId);
        // For the name "ui/icon", the bundle is "Textures/ui/icon.png" and the asset is looked up
        // by the last part of the name.
        Module.SynLoadAsset<Texture>(GetTexturePath(assetBundleName), Asset.GetLastPartOfPath(assetBundleName), texture => CallBack?.Invoke(id, texture));
    }

    public static Task<Texture?> LoadTexture(string assetBundleName) =>
        Module.LoadAsset<Texture>(GetTexturePath(assetBundleName), Asset.GetLastPartOfPath(assetBundleName));

    public static void LoadPrefab(string PrefabsName, Action<int, SceneObject>? CallBack, Action<int>? LoadTakId = null) =>
        LoadTemplateCopy("Prefabs/" + PrefabsName, CallBack, LoadTakId);
    public static void LoadModelPrefab(string PrefabsName, Action<int, SceneObject>? CallBack, Action<int>? LoadTakId = null) =>
        LoadTemplateCopy("Model/" + PrefabsName, CallBack, LoadTakId);

    static void LoadTemplateCopy(string path, Action<int, SceneObject>? callBack, Action<int>? reportId)
    {
        var id = CreateLoadId(reportId);
        // If the template is missing, the callback never comes, although its ID has already been
        // reported. Callers mustn't wait for each reported ID.
        Module.SynLoadPrefab(path, copy => callBack?.Invoke(id, copy));
    }

    /// <summary>
    /// Unlike the variant with a callback, the task fails with an exception if the template is
    /// missing.
    /// </summary>
    public static Task<SceneObject> LoadPrefab(string PrefabsName) => Module.LoadPrefab("Prefabs/" + PrefabsName);
    public static Task<SceneObject> LoadModelPrefab(string PrefabsName) => Module.LoadPrefab("Model/" + PrefabsName);
    public static Task<SoundClip?> LoadSound(string assetBundleName) =>
        Module.LoadAsset<SoundClip>(assetBundleName, RemoveExtensions(Asset.GetLastPartOfPath(assetBundleName)));

    public static async void LoadScene(string sceneName, Action<int>? CallBack, Action<int>? LoadTakId = null, bool isAdditive = false,
        Action<float>? cbProgress = null)
    {
        var id = CreateLoadId(LoadTakId);
        // The callback has to wait for this task, which completes when the scene is running.
        await LoadScene(sceneName, isAdditive, cbProgress);
        CallBack?.Invoke(id);
    }

    public static Task LoadScene(string sceneName, bool isAdditive = false, Action<float>? cbProgress = null) =>
        Module.LoadScene(sceneName, isAdditive, cbProgress);

    /// <summary>Loads an image file from the folder "Textures/" as a sprite. The name has no extension.</summary>
    public static Task<Sprite?> LoadSprite(string assetBundleName) =>
        LoadTextureAsSprite(assetBundleName, GetTexturePath(assetBundleName), Asset.GetLastPartOfPath(assetBundleName));
    /// <summary>Loads an image file from any folder as a sprite. The path includes the extension.</summary>
    public static Task<Sprite?> LoadSpriteForAll(string assetBundleName) =>
        LoadTextureAsSprite(assetBundleName, assetBundleName, RemoveLastExtension(Asset.GetLastPartOfPath(assetBundleName)));

    /// <summary>
    /// The key is the name as the caller gave it. The same image has the key "icon" through
    /// LoadSprite and "Textures/icon.png" through LoadSpriteForAll, so each of them makes its own
    /// sprite.
    /// </summary>
    static async Task<Sprite?> LoadTextureAsSprite(string key, string bundle, string name)
    {
        // GetSprite ignores a sprite whose texture is no longer alive. The code below then loads
        // the texture again and replaces the entry.
        if (Module.GetSprite(key) is { } known) return known;
        // A failed load isn't cached, so the next call tries again.
        if (await Module.LoadAsset<Texture>(bundle, name) is not { } texture) return null;
        // The sprite covers the whole texture, from 0, 0 to its full width and height.
        var sprite = new Sprite(texture, 0, 0, texture.Width, texture.Height) { Name = texture.Name, Pivot = Vector2.Zero };
        Module.AddSprite(key, sprite);
        return sprite;
    }

    /// <summary>Loads a sprite of an atlas as a separate texture.</summary>
    public static async Task<Texture?> LoadTexture2DForAtlas(string uiAtlas, string spriteName)
    {
        if (Module.GetTexture2D(spriteName) is { } known) return known;
        if ((await Module.LoadSpriteAtlas(uiAtlas))?.Find(spriteName) is not { } part) return null;
        var texture = part.CopyToNewTexture();
        // From here on the module owns the copy and disposes of it on shutdown, so callers share
        // it and shouldn't dispose of it themselves.
        Module.AddGetTexture2D(spriteName, texture);
        return texture;
    }
}
