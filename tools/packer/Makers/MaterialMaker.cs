/*
 * Packs a material as its unchanged source text. Before that, the check reports a missing or
 * unknown 'shader', records the package of the 'texture' as a dependency, and tries to parse the
 * remaining attributes as values.
 */
namespace Packer.Makers;

sealed class MaterialMaker : Maker
{
    public override IEnumerable<(Type, string)> GetAssets(Package package, SourceFile source) => [(typeof(Material), package.Path)];

    public override void CheckContentAndAddDependencies(Package package, AssetIndex index, Problems problems)
    {
        var source = package.Sources[0];
        problems.TryReadContent(source.FullPath, () =>
        {
            var node = TemplateNode.Read(source.ReadText(), source.FullPath);
            if (node["shader"] is not { } shader) problems.Add(node, "A material needs the attribute 'shader'.");
            else if (!GpuShaders.SolidNames.Concat(GpuShaders.FlatNames).Contains(shader)) problems.Add(node, $"There is no shader '{shader}'.");
            // The attribute 'texture' is optional. If the lookup fails, its callback reports the
            // message at this element. An always loaded texture adds no dependency.
            if (node["texture"] is { } name && index.Find(typeof(Texture), name, message => problems.Add(node, message)) is { } texture
                && !index.IsAlwaysLoaded(texture))
                package.DirectDependencies.Add(texture.Package);
            // The try is inside the loop, so one bad value doesn't hide problems in later
            // attributes.
            foreach (var (attribute, text) in node.Attributes)
                if (attribute is not ("shader" or "texture"))
                    try { MaterialFormat.ReadValue(text); }
                    catch (FormatException failure) { problems.Add(node, $"{attribute}: {failure.Message}"); }
        });
    }

    public override void WriteAssets(Package package, PackageFile file, Problems problems) =>
        file.AddAsset(package.Path, "material", package.Sources[0].ReadText());
}
