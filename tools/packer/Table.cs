using System.Text.Json;
using GameFramework;

namespace Packer;

/// <summary>A table of a scope: a file in "Data/Config/", or a folder there whose files are one table together.</summary>
sealed class Table
{
    const string Rows = "Datas";

    readonly Lazy<HashSet<string>?> keys;

    Table(string game, string path, IReadOnlyList<SourceFile> files)
    {
        (Path, Files, Classes) = (path, files, RowClasses.Of(game, Asset.GetName(path)));
        keys = new(ReadKeys);
    }

    public string Path { get; }
    public string Name => Asset.GetName(Path);
    public IReadOnlyList<SourceFile> Files { get; }
    /// <summary>Of the rows. The framework may read a game's table in its own way.</summary>
    public IReadOnlyList<Type> Classes { get; }

    /// <summary>The tables of one package.</summary>
    public static IEnumerable<Table> Of(Package package) =>
        package.Sources.GroupBy(source => (Path: PathOf(package, source), source.Ending)).Select(files => new Table(package.Game, files.Key.Path, [.. files]));

    static string PathOf(Package package, SourceFile source) =>
        source.Path.IndexOf('/', package.Path.Length + 1) is var end and > 0 ? source.Path[..end] : source.PathWithoutEnding;

    /// <summary>All rows with their files; a single record is one.</summary>
    public IEnumerable<JsonCell> ReadRows() =>
        Files.Where(static file => file.Ending == ".json").SelectMany(static file => RowsOf(JsonCell.Read(file.FullPath)));

    static IEnumerable<JsonCell> RowsOf(JsonCell root) =>
        root[Rows] is { Kind: JsonTokenType.StartArray } rows ? rows.Items : root.Kind == JsonTokenType.StartArray ? root.Items : [root];

    /// <summary>None for a row that has no key, or doesn't fit its class.</summary>
    public string? KeyOf(JsonCell row)
    {
        if (Classes.Count == 0) return row["id"]?.Text;
        try { return (JsonSerializer.Deserialize(row.Json, Classes[0], PlainJson.Options) as ITableRow)?.UniqueID?.ToString(); }
        catch (Exception failure) when (failure is JsonException or NotImplementedException) { return null; }
    }

    /// <summary>A table that can't be read has everything: its own fault is told where it is checked.</summary>
    public bool Has(string key) => keys.Value?.Contains(key) != false;

    HashSet<string>? ReadKeys()
    {
        try { return [.. ReadRows().Select(KeyOf).OfType<string>()]; }
        catch (ContentException) { return null; }
    }

    /// <summary>What the game reads.</summary>
    public string ReadText()
    {
        if (Files.Count == 1) return Files[0].ReadText();
        var rows = $"[\n{string.Join(",\n", ReadRows().Select(static row => row.Json))}\n]";
        return JsonCell.Read(Files[0].FullPath).Kind == JsonTokenType.StartArray ? rows : $"{{\"{Rows}\": {rows}}}";
    }
}
