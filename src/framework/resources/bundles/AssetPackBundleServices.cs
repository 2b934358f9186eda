/*
 * Sets up a bundle list for one content pack, with its folder and delivery type, and counts its
 * bundles as in the app only for InstallTime packs.
 */
namespace GameFramework;

public enum GPAssetPackType { Disable, InstallTime, FastFollow, Ondemand }

/// <summary>Finds the bundles of a content pack that an app store has delivered.</summary>
public sealed class AssetPackBundleServices : ListedBundles
{
    readonly GPAssetPackType packType;

    public AssetPackBundleServices(string? list, string folder, GPAssetPackType packType)
    {
        manifest = new(list);
        Folder = folder + "/";
        this.packType = packType;
    }

    protected override string Folder { get; }
    protected override bool IsInApp => packType == GPAssetPackType.InstallTime;
    protected override bool IsRawInApp => false;

    /// <summary>
    /// Answers true for any name, without consulting the list or the disk.
    /// </summary>
    public override bool CheckHaveLocalAsset(string name) => true;
}
