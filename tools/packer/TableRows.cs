/*
 * Reads rows, column texts and keys straight from JSON, without row classes.
 */
using System.Text.Json;

namespace Packer;

static class TableRows
{
    /// <summary>{"Datas": [{"id": ...}, ...]}, or the array alone.</summary>
    public static IEnumerable<JsonElement> Of(JsonDocument table)
    {
        var rows = table.RootElement;
        if (rows.ValueKind == JsonValueKind.Object && rows.TryGetProperty("Datas", out var inner)) rows = inner;
        // The rows are enumerated lazily, so the document must not be disposed before the caller
        // has finished with them.
        return rows.ValueKind == JsonValueKind.Array ? rows.EnumerateArray().Where(static row => row.ValueKind == JsonValueKind.Object) : [];
    }

    /// <summary>
    /// A missing column gives an empty text. The row must be an object, which Of ensures.
    /// </summary>
    public static string Text(JsonElement row, string name) => row.TryGetProperty(name, out var value) ? value.ToString() : "";

    /// <summary>The keys of a table's rows.</summary>
    public static HashSet<string> Read(string file)
    {
        // Keys are compared as text, so 7 and "7" are the same. Malformed JSON gives an empty set,
        // because parsing fails before the first row.
        var keys = new HashSet<string>();
        try
        {
            using var json = JsonDocument.Parse(File.ReadAllBytes(file));
            foreach (var row in Of(json))
                if (row.TryGetProperty("id", out var key)) keys.Add(key.ToString());
        }
        catch (JsonException)
        {
            // Told where the table itself is checked.
        }
        return keys;
    }
}
