namespace GameFramework;

/// <summary>A loaded package with its main asset.</summary>
public sealed partial class ResourcesInfo
{
    public object? mainObject;
    public AssetPackage? MyAssetBundle { get; internal set; }

    /// <summary>None when the package has no such asset.</summary>
    public T? LoadAsset<T>(string name) where T : Asset =>
        MyAssetBundle != null && MyAssetBundle.AssetNames.Contains(name) ? MyAssetBundle.Load<T>(name) : null;
}
