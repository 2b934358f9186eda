namespace GameFramework;

/// <summary>Finds the files of the running game's bundles.</summary>
public interface IBundleServices
{
    [KnownOutside] bool CheckContentIntegrity(string name);
    BundleAssetInfo GetAssetBundleInfo(string name);
    RawAssetInfo GetRawAssetInfo(string name);
    bool CheckHaveLocalAsset(string name);
}
