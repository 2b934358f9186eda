/*
 * Finds the tables of a package, checks their rows and translations, and writes each table as one
 * text asset, even if it consists of several files.
 */
namespace Packer.Makers;

/// <summary>Checks all tables of a game and writes them into one package.</summary>
sealed class TableMaker : Maker
{
    public override IEnumerable<(Type, string)> GetAssets(Package package, SourceFile source)
    {
        // The search starts behind the package path and its slash. For the package "Tables",
        // "Tables/Items/a.csv" gives end = 12 and the folder "Tables/Items". A file directly in
        // "Tables" gives -1 and passes.
        if (source.Extension != ".json" && source.Path.IndexOf('/', package.Path.Length + 1) is var end and > 0)
            throw new ContentException(1, $"The folder '{source.Path[..end]}' is one table, so it can only contain .json files.");
        // Only a table's first file announces it, so a table of several files isn't announced
        // repeatedly.
        return Table.FindInPackage(package).Where(table => table.Files[0] == source).Select(static table => (typeof(TextAsset), table.Path));
    }

    public override void CheckContentAndAddDependencies(Package package, AssetIndex index, Problems problems)
    {
        foreach (var table in index.Tables)
            problems.TryReadContent(table.Files[0].FullPath, () =>
            {
                new TableCheck(table, index, problems).CheckRows();
                Languages.CheckTranslations(table, problems);
            });
    }

    public override void WriteAssets(Package package, PackageFile file, Problems problems)
    {
        foreach (var table in Table.FindInPackage(package)) file.AddAsset(table.Path, table.Files[0].Extension[1..], table.ReadMergedText());
    }
}
