namespace GameFramework;

/// <summary>
/// Loads the content of the running game, either from bundles or from versioned packages. <see cref="AppSetting.UseNewRes"/>
/// selects the loader, and is checked only here.
/// </summary>
/// <remarks>
/// A request for an asset in a bundle passes three layers. <see cref="ResourcesModule"/> has one loader and one record for each bundle;
/// <see cref="AssetbundleModule"/> loads single assets without them. <see cref="AssetBundles.AssetBundleManager"/> opens the bundle and its dependencies, and
/// closes them after their last use. The engine's <see cref="AssetPackage"/> reads the file. A request for an asset in a versioned package passes
/// <see cref="PackageResourcesModule"/>, <see cref="ContentPackage"/> and <see cref="AssetPackage"/>.
/// </remarks>
interface IContentLoader
{
    private static readonly IContentLoader bundles = new BundleLoader(), packages = new PackageLoader();

    static IContentLoader Current => AppSetting.UseNewRes ? packages : bundles;

    /// <summary>
    /// True if <see cref="ResourcesModule"/> loads the content from asset bundles, false if <see cref="PackageResourcesModule"/> loads it from content
    /// packages.
    /// </summary>
    bool UsesBundles { get; }

    /// <summary>Returns the modules that load content, in the order of their initialisation. Creates them if necessary.</summary>
    GameFrameModule[] GetModules();
    /// <summary>Starts requests that are waiting. Called every frame.</summary>
    void Update(float elapse, float realElapse);

    void LoadScene(string name, Action loaded);

    /// <summary>
    /// Loads the game's tables. With asset bundles, <paramref name="initConfig"/> is called with the bundle of the tables. With content packages,
    /// <see cref="IGameStart.InitConfig_newRes"/> is called instead.
    /// </summary>
    Task LoadConfig(IGameStart game, Action<ResourcesInfo?> initConfig);
    bool HasTables { get; }
    /// <summary>Returns the text of a table, or null if there is none with this name.</summary>
    string? FindTableText(string name);

    /// <summary>Loads an asset by its path, an urgent one before all others. Calls back with null if it can't be loaded.</summary>
    void LoadAsset(string path, bool isUrgent, Action<Asset?> loaded);
    /// <summary>Loads a texture below "Textures/" by its name without extension.</summary>
    Task<Texture?> LoadTexture(string name);
    /// <summary>Loads a texture below "Textures/" as a sprite, by its name without extension.</summary>
    Task<Sprite?> LoadSprite(string name);
    /// <summary>Loads any texture as a sprite, by its path with extension.</summary>
    Task<Sprite?> LoadSpriteForAll(string path);

    /// <summary>Loads a template and copies it. Never calls back if there is no such template.</summary>
    void LoadTemplateCopy(string path, Action<SceneObject> loaded);
    /// <summary>Loads a template and copies it. Fails if there is no such template.</summary>
    Task<SceneObject> LoadTemplateCopy(string path);

    /// <summary>
    /// Loads the template of a window and copies it below <paramref name="parent"/>. Calls back with null if there is no such template.
    /// The template stays loaded until <see cref="ReleaseWindowTemplate"/>, which takes the returned handle.
    /// </summary>
    AssetHandle? LoadWindowCopy(string path, Func<SceneObject?> parent, bool isActive, Action<SceneObject?, ResourcesInfo?> loaded);
    void ReleaseWindowTemplate(string path, AssetHandle? handle);

    /// <summary>Loads a sound, which stays loaded until <see cref="ReleaseSound"/>.</summary>
    Task<SoundClip?> LoadSound(string path);
    void ReleaseSound(string path);
    /// <summary>Returns the path by which the SDK finds a sound: below the application's content, or where it was downloaded to.</summary>
    string GetSdkSoundPath(string path);
}
