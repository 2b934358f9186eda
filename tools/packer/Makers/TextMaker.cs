/*
 * Packs each source of a package as a text asset of its own, named after the file rather than the
 * package, once the .json files have been parsed as a check.
 */
using System.Text.Json;

namespace Packer.Makers;

/// <summary>Packs levels and other text files. Files with the extension .json must be valid JSON.</summary>
sealed class TextMaker : Maker
{
    public override IEnumerable<(Type, string)> GetAssets(Package package, SourceFile source) => [(typeof(TextAsset), source.PathWithoutExtension)];

    public override void CheckContentAndAddDependencies(Package package, AssetIndex index, Problems problems)
    {
        // Parsing serves only to throw on invalid JSON, so the document is disposed at once.
        foreach (var source in package.Sources.Where(static s => s.Extension == ".json"))
            problems.TryReadContent(source.FullPath, () => JsonDocument.Parse(File.ReadAllBytes(source.FullPath)).Dispose());
    }

    public override void WriteAssets(Package package, PackageFile file, Problems problems)
    {
        // The range drops the dot, so ".json" becomes the kind "json".
        foreach (var source in package.Sources) file.AddAsset(source.PathWithoutExtension, source.Extension[1..], source.ReadText());
    }
}
