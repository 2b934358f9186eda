namespace Packer.Makers;

/// <summary>Packs the animation clips in "Motion/", which animators refer to by name.</summary>
sealed class MotionMaker : Maker
{
    public override IEnumerable<(Type, string)> AssetsOf(Package package, SourceFile source) => [(typeof(Motion), package.Path)];

    public override void Check(Package package, AssetIndex index, Problems problems)
    {
        var source = package.Sources[0];
        problems.Try(source.FullPath, () => _ = new Motion(TemplateNode.Read(source.ReadText(), source.FullPath), problems.Add));
    }

    public override void Make(Package package, PackageFile file, Problems problems) => file.Add(package.Path, "motion", package.Sources[0].ReadText());
}
