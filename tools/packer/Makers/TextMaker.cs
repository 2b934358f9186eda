using System.Text.Json;

namespace Packer.Makers;

/// <summary>Packs levels and other text files. Files with the extension .json must be valid JSON.</summary>
sealed class TextMaker : Maker
{
    public override IEnumerable<(Type, string)> AssetsOf(Package package, SourceFile source) => [(typeof(TextAsset), source.PathWithoutEnding)];

    public override void Check(Package package, AssetIndex index, Problems problems)
    {
        foreach (var source in package.Sources.Where(static s => s.Ending == ".json"))
            problems.Try(source.FullPath, () => JsonDocument.Parse(File.ReadAllBytes(source.FullPath)).Dispose());
    }

    public override void Make(Package package, PackageFile file, Problems problems)
    {
        foreach (var source in package.Sources) file.Add(source.PathWithoutEnding, source.Ending[1..], source.ReadText());
    }
}
