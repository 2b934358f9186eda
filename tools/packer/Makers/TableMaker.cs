namespace Packer.Makers;

/// <summary>Checks all tables of a game and writes them into one package.</summary>
sealed class TableMaker : Maker
{
    public override IEnumerable<(Type, string)> AssetsOf(Package package, SourceFile source)
    {
        if (source.Ending != ".json" && source.Path.IndexOf('/', package.Path.Length + 1) is var end and > 0)
            throw new ContentException(1, $"The folder '{source.Path[..end]}' is one table, so it can only contain .json files.");
        return Table.Of(package).Where(table => table.Files[0] == source).Select(static table => (typeof(TextAsset), table.Path));
    }

    public override void Check(Package package, AssetIndex index, Problems problems)
    {
        foreach (var table in index.Tables)
            problems.Try(table.Files[0].FullPath, () =>
            {
                new TableCheck(table, index, problems).Run();
                Languages.Check(table, problems);
            });
    }

    public override void Make(Package package, PackageFile file, Problems problems)
    {
        foreach (var table in Table.Of(package)) file.Add(table.Path, table.Files[0].Ending[1..], table.ReadText());
    }
}
