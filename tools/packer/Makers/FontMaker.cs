namespace Packer.Makers;

sealed class FontMaker : Maker
{
    public override IEnumerable<(Type, string)> AssetsOf(Package package, SourceFile source) => [(typeof(Font), package.Path)];

    public override void Check(Package package, AssetIndex index, Problems problems)
    {
        var source = package.Sources[0];
        problems.Try(source.FullPath, () =>
        {
            var node = TemplateNode.Read(source.ReadText(), source.FullPath);
            if (string.IsNullOrWhiteSpace(node["families"])) problems.Add(node, "A font needs the attribute 'families'.");
        });
    }

    public override void Make(Package package, PackageFile file, Problems problems) => file.Add(package.Path, "font", package.Sources[0].ReadText());
}
