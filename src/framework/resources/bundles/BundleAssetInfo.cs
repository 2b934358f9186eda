namespace GameFramework;

/// <summary>The location of a bundle. The local path is empty if there is no such bundle.</summary>
public sealed class BundleAssetInfo
{
    public BundleAssetInfo(string bundleName, string localPath) => (BundleName, LocalPath) = (bundleName, localPath);

    public BundleAssetInfo(string bundleName, string localPath, string remoteURL, int version, bool isEncrypAB,
        string? obfuscatorName, string? randomSeed, bool isInApp)
        : this(bundleName, localPath)
    {
        RemoteURL = remoteURL;
        Version = version;
        IsEncrypAB = isEncrypAB;
        ObfuscatorName = obfuscatorName;
        RandomSeed = randomSeed;
        IsInApp = isInApp;
        if (CLog.IsShowLog)
            CLog.Log(LogTAG.AssetBundlesDetailed,
                $"CreateBundleAssetInfo:[{BundleName}][{LocalPath}][{RemoteURL}][{Version}][{IsEncrypAB}][{ObfuscatorName}][{IsInApp}]");
    }

    public string BundleName { get; }
    public string? ObfuscatorName { get; }
    public string LocalPath { get; }
    public string RemoteURL { get; } = "";
    public int Version { get; }
    public bool IsEncrypAB { get; }
    public string? RandomSeed { get; }
    /// <summary>Whether the bundle was installed with the application.</summary>
    public bool IsInApp { get; } = true;
}
