namespace GameFramework;

/// <summary>
/// Replaces <see cref="ResourcesModule"/> while <see cref="AppSetting.UseNewRes"/> is on. Loads assets by location from the versioned
/// package "DefaultPackage". Handles contain the caller's arguments, and must be released by the caller.
/// </summary>
public sealed class PackageResourcesModule : GameFrameModule
{
    /// <summary>Reads bundles in all forms in which they are published.</summary>
    sealed class PackageDecryptionServices : IDecryptionServices
    {
        public ulong GetContentOffset(string bundleName, string path) => (ulong)bundleName.Length;
        public byte[] ReadDecryptedFile(string bundleName, string path) => FileCryptoHelper.ReadFileDecrypt(path);
        public Stream OpenDecryptedStream(string bundleName, string path) => new BundleStream(path, FileMode.Open, FileAccess.Read, FileShare.Read);
        public uint GetManagedReadBufferSize() => 1024;
    }

    sealed class GameQueryServices(ContentPackage package) : IBuiltinQueryServices
    {
        public bool IsBuiltinFile(string packageName, string fileName, string digest) => package.IsBuiltinFile(fileName);
    }

    /// <summary>Reports that there are no files from other sources.</summary>
    sealed class DefaultDeliveryQueryServices : IDeliveryQueryServices
    {
        public bool IsDeliveredFile(string packageName, string fileName) => false;
        public string GetDeliveredFilePath(string packageName, string fileName) => throw new NotImplementedException();
    }

    sealed class PackageHostServices(string main, string fallback) : IRemoteServices
    {
        public string GetRemoteMainURL(string fileName) => $"{main}/{fileName}";
        public string GetRemoteFallbackURL(string fileName) => $"{fallback}/{fileName}";
    }

    const string DefaultPackage = "DefaultPackage";

    internal EPlayMode PlayMode { get; private set; }
    internal ContentPackage Package { get; private set; } = ContentPackage.Get(DefaultPackage);

    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }
    /// <summary>Cancels all running requests, because they must not call back during the next game.</summary>
    public override void Shutdown() => Package.Close();

    /// <summary>
    /// Initialises the content package. The arguments are the play mode, and the team whose folder on the host is used. Also
    /// completes if there is no content, so that the program can start.
    /// </summary>
    public override async void Init(object?[] args)
    {
        if (IsInitialized)
        {
            InitCompleted?.Invoke();
            return;
        }
        PlayMode = (EPlayMode)Convert.ToInt32(args[0], System.Globalization.CultureInfo.InvariantCulture);
        Package = ContentPackage.Get(DefaultPackage);
        var operation = Package.InitializeAsync(CreateSetup((TeamType)Convert.ToInt32(args[1], System.Globalization.CultureInfo.InvariantCulture)));
        await Wait.For(operation);
        IsInitialized = operation.Status == EOperationStatus.Succeed;
        if (IsInitialized) CLog.Log($"资源包初始化成功：{Package.GetPackageVersion()}");
        else CLog.Error("资源包初始化失败：" + operation.Error);
        InitCompleted?.Invoke();
    }

    ContentSetup CreateSetup(TeamType team)
    {
        var setup = new ContentSetup($"{App.ContentFolder}/{AppSetting.PlatformName}/ResPackage", new PackageDecryptionServices());
        if (PlayMode != EPlayMode.Host) return setup;
        var (host, program) = (GetHostServerURL(team), AppInfoManager.Instance?.GetVersionName());
        // If no content server is configured, the URL has no scheme.
        var isReachable = host.StartsWith("http://", StringComparison.Ordinal) || host.StartsWith("https://", StringComparison.Ordinal);
        return setup with
        {
            ProgramVersion = GamePath.IsValidFolderName(program) ? program : "0",
            Host = isReachable ? new PackageHostServices(host, host) : null,
            Builtin = new GameQueryServices(Package),
            Delivery = new DefaultDeliveryQueryServices(),
        };
    }

    static string GetHostServerURL(TeamType team)
    {
        var (domain, program) = (SDKToolManager.Instance?.GetGameNewCDNDomainByTeam(team), AppInfoManager.Instance);
        var url = $"{domain}/{program?.GetPackageName()}/{program?.GetInstallVersion()}";
        CLog.Log("GetHostServerURL==" + url);
        return url;
    }

    // Loading with a callback

    public AssetHandle LoadAsset(string path, Action<AssetHandle>? onComplete, params object?[] args) => Load(path.ToLowerInvariant(), onComplete, args);
    [KnownOutside] public AssetHandle LoadAssetNoExtName(string path, Action<AssetHandle>? onComplete, params object?[] args) =>
        Load(path.ToLowerInvariant(), onComplete, args);
    public AssetHandle LoadPrefab(string path, Action<AssetHandle>? onComplete, params object?[] args) =>
        Load((path + ".prefab").ToLowerInvariant(), onComplete, args);
    [KnownOutside] public AssetHandle LoadSpriteAtlas(string name, Action<AssetHandle>? onComplete, params object?[] args) =>
        Load(UIAtlas.GetPath(name), onComplete, args);

    AssetHandle Load(string location, Action<AssetHandle>? onComplete, object?[] args)
    {
        var handle = Package.LoadAssetAsync(location, typeof(Asset), args);
        handle.Completed += onComplete;
        return handle;
    }

    /// <summary>Loads a scene, which always replaces the running ones. All parameters after <paramref name="onComplete"/> are ignored.</summary>
    public SceneHandle LoadScene(string name, Action<SceneHandle>? onComplete, int mode = 0, LoadProgressHandler? progress = null, params object?[] args)
    {
        var handle = Package.LoadSceneAsync($"scene/{name.ToLowerInvariant()}.unity");
        handle.Completed += onComplete;
        return handle;
    }

    [KnownOutside] public AllAssetsHandle LoadAllAssets(string location, Action<AllAssetsHandle>? onComplete)
    {
        var handle = Package.LoadAllAssetsInBundleAsync(location);
        handle.Completed += onComplete;
        return handle;
    }

    // Loading as a task, which throws if there is no such asset

    public Task<AssetHandle> LoadAssetAsync<T>(string location) where T : Asset => _LoadAssetAsync<T>(location);

    public async Task<AssetHandle> _LoadAssetAsync<T>(string location) where T : Asset
    {
        var handle = Package.LoadAssetAsync(location, typeof(T));
        await handle.Task;
        if (handle.AssetObject is Template template) Utils.ResetShader(template);
        return handle;
    }

    [KnownOutside] public Task<AssetHandle> LoadPrefabAsync(string bundleName, string? assetName = null) =>
        LoadAssetAsync<Template>((bundleName + ".prefab").ToLowerInvariant());
    [KnownOutside]
    public Task<AssetHandle> LoadSpriteAtlasAsync(string uiAtlasName) => _LoadAssetAsync<SpriteAtlas>(UIAtlas.GetPath(uiAtlasName).ToLowerInvariant());

    /// <summary>Loads a texture, either by its name in the folder "Textures/" or by its whole path with extension.</summary>
    public Task<AssetHandle> GetSpriteByTexture(string path) =>
        LoadAssetAsync<Texture>((path.Contains("Textures/") ? path : $"Textures/{path}.png").ToLowerInvariant());

    public AssetHandle? LoadAssetSync<T>(string path) where T : Asset
    {
        if (IsInitialized) return Package.LoadAssetSync(path.ToLowerInvariant(), typeof(T));
        CLog.Error("not Initialize");
        return null;
    }

    public string GetBundleName(string location) => Package.GetBundleName(location);
    public void UnloadUnusedAssets() => Package.UnloadUnusedAssets();
}
