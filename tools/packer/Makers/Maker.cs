namespace Packer.Makers;

/// <summary>Creates the packages for one type of content.</summary>
abstract class Maker
{
    /// <summary>Returns the types and paths of the assets that are created from a source file. Other content can refer to them.</summary>
    public abstract IEnumerable<(Type Type, string Path)> AssetsOf(Package package, SourceFile source);

    /// <summary>Reports errors in the package's content, such as references to missing assets. Fills <see cref="Package.Uses"/>.</summary>
    public virtual void Check(Package package, AssetIndex index, Problems problems) { }

    /// <summary>Writes the package's assets to <paramref name="file"/>, the main asset first.</summary>
    public abstract void Make(Package package, PackageFile file, Problems problems);
}
