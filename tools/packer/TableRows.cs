using System.Text.Json;

namespace Packer;

static class TableRows
{
    /// <summary>The keys of a table's rows: {"Datas": [{"id": ...}, ...]}, or the array alone.</summary>
    public static HashSet<string> Read(string file)
    {
        var keys = new HashSet<string>();
        try
        {
            using var json = JsonDocument.Parse(File.ReadAllBytes(file));
            var rows = json.RootElement;
            if (rows.ValueKind == JsonValueKind.Object && rows.TryGetProperty("Datas", out var inner)) rows = inner;
            if (rows.ValueKind == JsonValueKind.Array)
                foreach (var row in rows.EnumerateArray())
                    if (row.TryGetProperty("id", out var key)) keys.Add(key.ToString());
        }
        catch (JsonException)
        {
            // Told where the table itself is checked.
        }
        return keys;
    }
}
