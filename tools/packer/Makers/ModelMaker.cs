using System.Runtime.InteropServices;
using Packer.Models;

namespace Packer.Makers;

/// <summary>Builds the meshes of all solids of a scope, and writes them into one package.</summary>
sealed class ModelMaker : Maker
{
    public override IEnumerable<(Type, string)> AssetsOf(Package package, SourceFile source) =>
        SolidsOf(source).Select(name => (typeof(Mesh), PathOf(package, name)));

    static string PathOf(Package package, string solid) => $"{package.Path}/{solid}";
    static TemplateNode Read(SourceFile source) => TemplateNode.Read(source.ReadText(), source.FullPath);
    static IEnumerable<string> SolidsOf(SourceFile source) =>
        Read(source) is { Element: "solids" } file ? file.Children.Where(static solid => solid.Element == "solid").Select(static solid => solid.Name) : [];

    public override void Make(Package package, PackageFile file, Problems problems)
    {
        var recipes = new SolidRecipes(package.Sources.Select(Read));
        foreach (var source in package.Sources)
            foreach (var name in SolidsOf(source))
                problems.Try(source.FullPath, () =>
                {
                    var solid = recipes.Build(name);
                    file.Add(PathOf(package, name), "mesh",
                        MeshFormat.Write(CollectionsMarshal.AsSpan(solid.Corners), CollectionsMarshal.AsSpan(solid.Colours)));
                });
    }
}
