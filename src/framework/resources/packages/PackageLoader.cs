/*
 * Serves the content calls of the game by forwarding them to the PackageResourcesModule, which
 * finds assets by location. Methods that return an asset unwrap it from its handle, while
 * LoadWindowCopy hands the handle to the caller, who passes it back to ReleaseWindowTemplate. The
 * handles of sounds stay here in a static list, because callers of LoadSound get only the clip and
 * release it later by its path.
 */
namespace GameFramework;

/// <summary>Loads content through <see cref="PackageResourcesModule"/>.</summary>
sealed class PackageLoader : IContentLoader
{
    /// <summary>
    /// Holds one entry for each LoadSound call, so a path that was loaded twice is listed twice and
    /// needs two releases.
    /// </summary>
    static readonly List<(string Path, AssetHandle Handle)> sounds = [];

    static PackageLoader() => App.Exited += sounds.Clear;

    static PackageResourcesModule Module => GameFrameEntry.GetModule<PackageResourcesModule>();

    public bool UsesBundles => false;

    public GameFrameModule[] GetModules() => [Module];
    public void Update(float elapse, float realElapse) { }

    public void LoadScene(string name, Action loaded) => Module.LoadScene(name, _ => loaded());

    /// <summary>
    /// The task is already complete when it is returned, and initConfig is not called, so a caller
    /// must not wait for that callback.
    /// </summary>
    public Task LoadConfig(IGameStart game, Action<ResourcesInfo?> initConfig)
    {
        game.InitConfig_newRes();
        return Task.CompletedTask;
    }

    public bool HasTables => true;

    public string? FindTableText(string name)
    {
        // Optional tables may not exist. Return null for them, because the loader treats a missing asset as a failure.
        if (Module.GetBundleName(name).Length == 0) return null;
        var handle = Module.LoadAssetSync<TextAsset>(name);
        // The text is read before the release, because the handle holds the asset only until then.
        // Without an initialised module the handle is null, and so is the result.
        var text = handle?.GetAssetObject<TextAsset>()?.Text;
        handle?.Release();
        return text;
    }

    public void LoadAsset(string path, bool isUrgent, Action<Asset?> loaded) => Module.LoadAsset(path, handle => loaded(handle.AssetObject));
    public async Task<Texture?> LoadTexture(string name) => (await NewResLoadHelper.LoadTextureAsync(name))?.GetAssetObject<Texture>();
    public Task<Sprite?> LoadSprite(string name) => LoadTextureAsSprite(Module.GetSpriteByTexture(name));
    public Task<Sprite?> LoadSpriteForAll(string path) => LoadTextureAsSprite(Module.LoadAssetAsync<Texture>(path));

    /// <summary>
    /// Makes a sprite that covers the whole texture: 200 by 100 pixels give the rectangle 0, 0,
    /// 200, 100. The module's tasks throw if there is no such asset, which becomes null here.
    /// </summary>
    static async Task<Sprite?> LoadTextureAsSprite(Task<AssetHandle> loading)
    {
        try
        {
            var handle = await loading;
            return handle.GetAssetObject<Texture>() is { } texture
                ? new(texture, 0, 0, texture.Width, texture.Height) { Name = texture.Name, Pivot = Vector2.Zero }
                : null;
        }
        catch (GameFrameworkException) { return null; }
    }

    /// <summary>
    /// If no copy can be made, loaded does not run. The overload that returns a task throws for a
    /// missing asset instead.
    /// </summary>
    public void LoadTemplateCopy(string path, Action<SceneObject> loaded) => Module.LoadPrefab(path, handle =>
    {
        if (handle.InstantiateSync() is { } copy) loaded(copy);
    });

    public async Task<SceneObject> LoadTemplateCopy(string path) => (await Module.LoadPrefabAsync(path)).InstantiateSync()!;

    /// <summary>
    /// The parent is asked for only when the template has loaded, so it is the one that is valid
    /// then. A null copy is passed on to loaded.
    /// </summary>
    public AssetHandle LoadWindowCopy(string path, Func<SceneObject?> parent, bool isActive, Action<SceneObject?, ResourcesInfo?> loaded) =>
        Module.LoadPrefab(path, handle => loaded(handle.InstantiateSync(parent(), isActive), null));

    public void ReleaseWindowTemplate(string path, AssetHandle? handle)
    {
        // The release comes first, so that this template can already count as unused in the next
        // call.
        handle?.Release();
        Module.UnloadUnusedAssets();
    }

    public async Task<SoundClip?> LoadSound(string path)
    {
        var handle = Module.LoadAsset(path, null);
        // The handle is listed before the wait, so that ReleaseSound also finds a sound that is
        // still loading.
        sounds.Add((path, handle));
        await Wait.For(handle);
        return handle.GetAssetObject<SoundClip>();
    }

    public void ReleaseSound(string path)
    {
        // FindIndex gives -1 for an unknown path. Then nothing is released, but unused assets are
        // still unloaded.
        if (sounds.FindIndex(sound => sound.Path == path) is >= 0 and var index)
        {
            sounds[index].Handle.Release();
            sounds.RemoveAt(index);
        }
        Module.UnloadUnusedAssets();
    }

    public string GetSdkSoundPath(string path) =>
        $"{AppSetting.PlatformName}/ResPackage/DefaultPackage/" + Module.GetBundleName(path.ToLowerInvariant());
}
