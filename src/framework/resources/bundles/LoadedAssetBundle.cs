namespace AssetBundles;

/// <summary>A package that is open, with the number of those who need it.</summary>
public sealed class LoadedAssetBundle(AssetPackage package, string name, int references)
{
    public AssetPackage m_AssetBundle { get; } = package;
    public string m_assetBundleName { get; } = name;
    public int m_ReferencedCount { get; internal set; } = references;
    /// <summary>Seconds until it goes, once nobody needs it.</summary>
    internal float m_retrieveStartTime;
    internal float m_SpawnTime { get; } = (float)Clock.RealTime;
}
