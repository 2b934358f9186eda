namespace GameFramework;

/// <summary>Finds the bundles that were installed with the application.</summary>
public sealed class StreamingBundleServices : ListedBundles
{
    protected override string Folder => AppSetting.ABStreamingAssetsPath;
    protected override bool IsInApp => true;
    protected override bool IsRawInApp => true;

    public void ReadStreamingPatchManifest(string? text) => manifest = new(text);
}
