namespace AssetBundles;

/// <summary>A request that reads a bundle.</summary>
abstract class BundleRequest : IOperation
{
    /// <summary>The bundle. Null until the request is done, and if it failed.</summary>
    public AssetPackage? m_assetBundle { get; protected set; }
    /// <summary>Number of references to the bundle while it is being read.</summary>
    public int References { get; set; } = 1;
    public abstract bool IsDone { get; }
    public abstract float Progress { get; }
}

sealed class FileBundleRequest(string path, ulong offset) : BundleRequest
{
    readonly PackageOpening opening = PackageOpening.Start(path, (long)offset);

    public override float Progress => opening.Progress;

    public override bool IsDone
    {
        get
        {
            if (opening.IsDone) m_assetBundle = opening.Package;
            return opening.IsDone;
        }
    }
}

/// <summary>Downloads a whole bundle from an address. Used for bundles on the web and for encrypted tables.</summary>
class WebBundleRequest : BundleRequest
{
    readonly WebRequest request;
    bool isOpened;

    public WebBundleRequest(string address)
    {
        request = WebRequest.Get(address);
        request.MaxBytes = WebRequest.MaxContentBytes;
        request.Send();
    }

    public override float Progress => request.Progress;

    public override bool IsDone
    {
        get
        {
            if (!request.IsDone || isOpened) return isOpened;
            isOpened = true;
            if (request.Error == WebError.None && Decrypt(request.Bytes) is { Length: > 0 } bytes) m_assetBundle = AssetPackage.Open(bytes, request.Address);
            return true;
        }
    }

    protected virtual byte[] Decrypt(byte[] bytes) => bytes;
}

sealed class ConfigBundleRequest(string address, string? key) : WebBundleRequest(address)
{
    protected override byte[] Decrypt(byte[] bytes) => FileCryptoHelper.DecryptWithKeyOrDefault(bytes, key);
}
