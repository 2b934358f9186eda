namespace Engine;

/// <summary>
/// An asset package: a ZIP whose entries are named after the asset, with its kind as the ending
/// ("Keep.mesh"). The first entry is the main object. Assets are read on first use and end with the package.
/// </summary>
public sealed partial class AssetPackage
{
    /// <summary>The name by which templates and other packages refer to it, such as "uiatlas/common".</summary>
    public string Name { get; private init; } = "";
    public bool IsOpen { get; private set; } = true;
}
