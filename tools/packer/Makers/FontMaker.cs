/*
 * Checks that a font's XML names its families, then packs that text unchanged as the only asset.
 */
namespace Packer.Makers;

sealed class FontMaker : Maker
{
    /// <summary>
    /// Uses the package's path, which equals the file's path without extension, because each file
    /// in the font folder forms its own package.
    /// </summary>
    public override IEnumerable<(Type, string)> GetAssets(Package package, SourceFile source) => [(typeof(Font), package.Path)];

    public override void CheckContentAndAddDependencies(Package package, AssetIndex index, Problems problems)
    {
        var source = package.Sources[0];
        problems.TryReadContent(source.FullPath, () =>
        {
            var node = TemplateNode.Read(source.ReadText(), source.FullPath);
            if (string.IsNullOrWhiteSpace(node["families"])) problems.Add(node, "A font needs the attribute 'families'.");
        });
    }

    public override void WriteAssets(Package package, PackageFile file, Problems problems) =>
        file.AddAsset(package.Path, "font", package.Sources[0].ReadText());
}
