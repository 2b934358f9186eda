using Packer.Makers;

namespace Packer;

/// <summary>An asset that content may name, and the file that it comes from.</summary>
sealed record KnownAsset(Type Type, string Path, Package Package, SourceFile Source);

/// <summary>Everything that the templates of a scope may name; what the start has is open for all.</summary>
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
                problems.Try(source.FullPath, () =>
                {
                    foreach (var (type, path) in package.Folder.Maker.AssetsOf(package, source)) assets.Add(new(type, path, package, source));
                });
        Tables = [.. packages.Where(static package => package.Folder.Maker is TableMaker).SelectMany(Table.Of)];
        byName = assets.ToLookup(static a => Asset.GetName(a.Path));
        foreach (var same in assets.GroupBy(static a => (a.Type, a.Path)).Where(static g => g.Count() > 1))
            problems.Add(same.Last().Source.FullPath, 1, $"Another file has a {same.Key.Type.Name.ToLowerInvariant()} '{same.Key.Path}' too.");
    }

    /// <summary>The scope's own.</summary>
    public IReadOnlyList<Table> Tables { get; }

    /// <summary>The asset that a name means; without its folders a name may mean only one.</summary>
    public KnownAsset? Find(Type type, string name, Action<string> complain)
    {
        var found = byName[Asset.GetName(name)].Where(a => type.IsAssignableFrom(a.Type) && PackageEntry.HasName(a.Path, name)).ToArray();
        if (found.Length == 0 && start != null) return start.Find(type, name, complain);
        var what = type.Name.ToLowerInvariant();
        if (found.Length == 0) complain($"There is no {what} '{name}'.");
        if (found.Length > 1) complain($"The {what} '{name}' may be {string.Join(" or ", found.Select(static a => $"'{a.Path}'"))}.");
        return found.FirstOrDefault();
    }

    /// <summary>The start has it too, and what the start has is never closed.</summary>
    public bool IsAlwaysOpen(KnownAsset asset) =>
        start?.byName[Asset.GetName(asset.Path)].Any(other => other.Source.FullPath == asset.Source.FullPath) == true;

    /// <summary>Whether a table of that name, the scope's own or the start's, has the row.</summary>
    public bool HasRow(string table, string key) =>
        Tables.Any(known => known.Name == table && known.Has(key)) || start?.HasRow(table, key) == true;
}
