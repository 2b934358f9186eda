/*
 * Packs one animation clip per package as its unchanged text, after a check that parses it.
 */
namespace Packer.Makers;

/// <summary>Packs the animation clips in "Motion/", which animators refer to by name.</summary>
sealed class MotionMaker : Maker
{
    public override IEnumerable<(Type, string)> GetAssets(Package package, SourceFile source) => [(typeof(Motion), package.Path)];

    public override void CheckContentAndAddDependencies(Package package, AssetIndex index, Problems problems)
    {
        var source = package.Sources[0];
        // The Motion is built only for its checks, which report through problems.Add, and is then
        // dropped. WriteAssets packs the source text instead.
        problems.TryReadContent(source.FullPath, () => _ = new Motion(TemplateNode.Read(source.ReadText(), source.FullPath), problems.Add));
    }

    public override void WriteAssets(Package package, PackageFile file, Problems problems) =>
        file.AddAsset(package.Path, "motion", package.Sources[0].ReadText());
}
