/*
 * Turns the "solids" files of a package into one mesh asset per solid. GetAssets and WriteAssets
 * both take the names from GetSolidNames and the paths from GetMeshPath, so announced and written
 * assets agree.
 */
using System.Runtime.InteropServices;
using Packer.Models;

namespace Packer.Makers;

/// <summary>Builds the meshes of all solids of a scope, and writes them into one package.</summary>
sealed class ModelMaker : Maker
{
    public override IEnumerable<(Type, string)> GetAssets(Package package, SourceFile source) =>
        GetSolidNames(source).Select(name => (typeof(Mesh), GetMeshPath(package, name)));

    static string GetMeshPath(Package package, string solid) => $"{package.Path}/{solid}";
    static TemplateNode ReadRootNode(SourceFile source) => TemplateNode.Read(source.ReadText(), source.FullPath);
    /// <summary>
    /// A file with another root element, such as a palette, gives no names and so no meshes.
    /// </summary>
    static IEnumerable<string> GetSolidNames(SourceFile source) =>
        ReadRootNode(source) is { Element: "solids" } file ? file.Children.Where(static solid => solid.Element == "solid").Select(static solid => solid.Name)
            : [];

    public override void WriteAssets(Package package, PackageFile file, Problems problems)
    {
        // Needs the sources together, because a solid can use colours and copy solids from other
        // files.
        var recipes = new SolidRecipes(package.Sources.Select(ReadRootNode));
        foreach (var source in package.Sources)
            foreach (var name in GetSolidNames(source))
                problems.TryReadContent(source.FullPath, () =>
                {
                    var solid = recipes.BuildSolid(name);
                    // The spans point into the builder's lists, so the lists must not grow until
                    // Encode returns.
                    file.AddAsset(GetMeshPath(package, name), "mesh",
                        MeshFormat.Encode(CollectionsMarshal.AsSpan(solid.Corners), CollectionsMarshal.AsSpan(solid.Colours)));
                });
    }
}
