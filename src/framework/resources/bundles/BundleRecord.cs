namespace AssetBundles;

/// <summary>What <see cref="AssetBundleManager"/> knows about a bundle since its first request, even after the bundle was closed.</summary>
sealed class BundleRecord(string name)
{
    public string Name { get; } = name;
    /// <summary>The request that reads the bundle, or null if the bundle isn't being read.</summary>
    public BundleRequest? Request { get; set; }
    /// <summary>The open bundle, or null if it isn't open.</summary>
    public LoadedAssetBundle? Loaded { get; set; }
    /// <summary>Error message of the first read that failed. The bundle isn't returned to callers any more.</summary>
    public string? Error { get; set; }
    /// <summary>All bundles that this one needs, including indirect ones.</summary>
    public BundleRecord[] Dependencies { get; set; } = [];
}
