using System.Text.Json;
using GameFramework;

namespace Packer;

/// <summary>A table of a scope: a file in "Data/Config/", or a subfolder whose files are merged into one table.</summary>
sealed class Table
{
    const string Rows = "Datas";

    readonly Lazy<HashSet<string>?> keys;

    Table(string game, string path, IReadOnlyList<SourceFile> files)
    {
        (Path, Files, Classes) = (path, files, RowClasses.FindClasses(game, Asset.GetLastPartOfPath(path)));
        keys = new(ReadKeys);
    }

    public string Path { get; }
    public string Name => Asset.GetLastPartOfPath(Path);
    public IReadOnlyList<SourceFile> Files { get; }
    /// <summary>Classes of the table's rows. There can be two, because the framework reads some tables of games with its own class.</summary>
    public IReadOnlyList<Type> Classes { get; }

    /// <summary>Returns the tables in a package.</summary>
    public static IEnumerable<Table> FindInPackage(Package package) =>
        package.Sources.GroupBy(source => (Path: GetTablePathForFile(package, source), source.Extension))
            .Select(files => new Table(package.Game, files.Key.Path, [.. files]));

    static string GetTablePathForFile(Package package, SourceFile source) =>
        source.Path.IndexOf('/', package.Path.Length + 1) is var end and > 0 ? source.Path[..end] : source.PathWithoutExtension;

    /// <summary>Reads the rows of all files of the table. A file with a single record counts as one row.</summary>
    public IEnumerable<JsonCell> ReadRows() =>
        Files.Where(static file => file.Extension == ".json").SelectMany(static file => GetJsonRows(JsonCell.ReadJsonFile(file.FullPath)));

    static IEnumerable<JsonCell> GetJsonRows(JsonCell root) =>
        root[Rows] is { Kind: JsonTokenType.StartArray } rows ? rows.Items : root.Kind == JsonTokenType.StartArray ? root.Items : [root];

    /// <summary>Returns the key of a row, or null if it has none or can't be converted to the table's row class.</summary>
    public string? GetKey(JsonCell row)
    {
        if (Classes.Count == 0) return row["id"]?.Text;
        try { return (JsonSerializer.Deserialize(row.Json, Classes[0], PlainJson.Options) as ITableRow)?.UniqueID?.ToString(); }
        catch (Exception failure) when (failure is JsonException or NotImplementedException) { return null; }
    }

    /// <summary>
    /// Returns whether the table has a row with this key. Always true if the table can't be read, because that error is already reported for the table itself.
    /// </summary>
    public bool HasRow(string key) => keys.Value?.Contains(key) != false;

    HashSet<string>? ReadKeys()
    {
        try { return [.. ReadRows().Select(GetKey).OfType<string>()]; }
        catch (ContentException) { return null; }
    }

    /// <summary>Returns the JSON text that is packed for the game: all files of the table, merged into one.</summary>
    public string ReadMergedText()
    {
        if (Files.Count == 1) return Files[0].ReadText();
        var rows = $"[\n{string.Join(",\n", ReadRows().Select(static row => row.Json))}\n]";
        return JsonCell.ReadJsonFile(Files[0].FullPath).Kind == JsonTokenType.StartArray ? rows : $"{{\"{Rows}\": {rows}}}";
    }
}
