/*
 * Reads the row ids of a JSON table file and keeps them by full path, so later calls for a path
 * return the same set without reading the file again.
 */
using System.Collections.Concurrent;
using System.Text.Json;

namespace Packer.Makers;

/// <summary>The keys of a table's rows: {"Datas": [{"id": ...}, ...]}, or the array alone.</summary>
static class TableRows
{
    static readonly ConcurrentDictionary<string, HashSet<string>> known = [];

    public static HashSet<string> Of(SourceFile file) => known.GetOrAdd(file.FullPath, static path =>
    {
        using var json = JsonDocument.Parse(File.ReadAllBytes(path));
        var rows = json.RootElement;
        if (rows.ValueKind == JsonValueKind.Object && rows.TryGetProperty("Datas", out var inner)) rows = inner;
        // ToString gives the number 5 and the text "5" the same key. A row without "id" throws.
        return rows.ValueKind != JsonValueKind.Array ? [] : [.. rows.EnumerateArray().Select(static row => row.GetProperty("id").ToString())];
    });
}
