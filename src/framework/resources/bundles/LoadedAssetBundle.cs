namespace AssetBundles;

/// <summary>An open bundle and the number of references to it.</summary>
public sealed class LoadedAssetBundle(AssetPackage bundle, string name, int references)
{
    public AssetPackage m_AssetBundle { get; } = bundle;
    public string m_assetBundleName { get; } = name;
    public int m_ReferencedCount { get; internal set; } = references;
    /// <summary>Seconds until the bundle is closed. Counts down once there are no more references to it.</summary>
    internal float m_retrieveStartTime;
    internal float m_SpawnTime { get; } = (float)Clock.RealTime;
}
