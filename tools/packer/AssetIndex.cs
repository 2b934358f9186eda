using Packer.Makers;

namespace Packer;

/// <summary>An asset that content can refer to, with its package and source file.</summary>
sealed record KnownAsset(Type Type, string Path, Package Package, SourceFile Source);

/// <summary>Finds all assets and table rows that the content of a scope can refer to. Games can also use the assets of the first screen.</summary>
sealed class AssetIndex
{
    readonly AssetIndex? start;
    readonly ILookup<string, KnownAsset> byName;

    public AssetIndex(IEnumerable<Package> packages, AssetIndex? start, Problems problems)
    {
        this.start = start;
        var assets = new List<KnownAsset>();
        foreach (var package in packages)
            foreach (var source in package.Sources)
                problems.TryReadContent(source.FullPath, () =>
                {
                    foreach (var (type, path) in package.Folder.Maker.GetAssets(package, source)) assets.Add(new(type, path, package, source));
                });
        Tables = [.. packages.Where(static package => package.Folder.Maker is TableMaker).SelectMany(Table.FindInPackage)];
        byName = assets.ToLookup(static a => Asset.GetLastPartOfPath(a.Path));
        foreach (var same in assets.GroupBy(static a => (a.Type, a.Path)).Where(static g => g.Count() > 1))
            problems.Add(same.Last().Source.FullPath, 1, $"Another file has a {same.Key.Type.Name.ToLowerInvariant()} '{same.Key.Path}' too.");
    }

    /// <summary>The scope's own tables, without those of the first screen.</summary>
    public IReadOnlyList<Table> Tables { get; }

    /// <summary>
    /// Returns the asset with this type and name. The name can omit folders if it is still unique. Reports a missing or ambiguous asset with
    /// <paramref name="reportError"/>.
    /// </summary>
    public KnownAsset? Find(Type type, string name, Action<string> reportError)
    {
        var found = byName[Asset.GetLastPartOfPath(name)].Where(a => type.IsAssignableFrom(a.Type) && PackageEntry.PathEndsWithName(a.Path, name)).ToArray();
        if (found.Length == 0 && start != null) return start.Find(type, name, reportError);
        var what = type.Name.ToLowerInvariant();
        if (found.Length == 0) reportError($"There is no {what} '{name}'.");
        if (found.Length > 1) reportError($"The {what} '{name}' is ambiguous: {string.Join(" or ", found.Select(static a => $"'{a.Path}'"))}.");
        return found.FirstOrDefault();
    }

    /// <summary>Returns whether an asset always stays loaded, because the first screen contains the same file.</summary>
    public bool IsAlwaysLoaded(KnownAsset asset) =>
        start?.byName[Asset.GetLastPartOfPath(asset.Path)].Any(other => other.Source.FullPath == asset.Source.FullPath) == true;

    /// <summary>Returns whether a table of the scope or of the first screen has a row with this key.</summary>
    public bool HasTableRow(string table, string key) =>
        Tables.Any(known => known.Name == table && known.HasRow(key)) || start?.HasTableRow(table, key) == true;
}
