namespace Packer.Makers;

/// <summary>Creates the packages for one type of content.</summary>
abstract class Maker
{
    /// <summary>Returns the types and paths of the assets that are created from a source file. Other content can refer to them.</summary>
    public abstract IEnumerable<(Type Type, string Path)> GetAssets(Package package, SourceFile source);

    /// <summary>Reports errors in the package's content, such as references to missing assets. Fills <see cref="Package.DirectDependencies"/>.</summary>
    public virtual void CheckContentAndAddDependencies(Package package, AssetIndex index, Problems problems) { }

    /// <summary>Writes the package's assets to <paramref name="file"/>, the main asset first.</summary>
    public abstract void WriteAssets(Package package, PackageFile file, Problems problems);
}
