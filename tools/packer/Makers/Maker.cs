namespace Packer.Makers;

/// <summary>Makes the packages of one sort of content.</summary>
abstract class Maker
{
    /// <summary>What others may name, by type and path.</summary>
    public abstract IEnumerable<(Type Type, string Path)> AssetsOf(Package package, SourceFile source);

    /// <summary>Looks whether everything that the content names is there, and notes whose it is.</summary>
    public virtual void Check(Package package, AssetIndex index, Problems problems) { }

    /// <summary>Adds the assets, the main one first.</summary>
    public abstract void Make(Package package, PackageFile file, Problems problems);
}
