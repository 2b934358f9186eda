/*
 * Looks up the assets named by the rows of two tables, AudioConfig and EffectConfig. Check picks
 * the function for the table by its name, builds an asset name from each row and passes it to the
 * index. A failed lookup is reported at the line where the table has the text as written.
 */
using System.Text.Json;

namespace Packer;

/// <summary>The sounds and effects that tables name must be there, or a game would be silent without a word.</summary>
static class TableNames
{
    /// <summary>
    /// The column "type" is the index: type 2 with res "Beam" gives "Effect/Line/Beam". An index
    /// outside the array adds no folder.
    /// </summary>
    static readonly string[] effectFolders = ["UI/", "Fly/", "Line/", "Scene/"];

    public static void Check(SourceFile table, AssetIndex index, Problems problems)
    {
        Action<JsonElement>? check = table.Name switch { "AudioConfig" => CheckSound, "EffectConfig" => CheckEffect, _ => null };
        if (check == null) return;
        using var json = JsonDocument.Parse(table.ReadText());
        foreach (var row in TableRows.Of(json)) check(row);

        void CheckSound(JsonElement row)
        {
            var path = TableRows.Text(row, "ResPath");
            // Loose files are the SDK's business.
            if (!path.Contains("audio/once", StringComparison.OrdinalIgnoreCase)) Find(typeof(SoundClip), path.EndsWith(".wav") ? path[..^4] : path, path);
        }

        void CheckEffect(JsonElement row)
        {
            // A row without a type counts as type 0, "UI/".
            var type = row.TryGetProperty("type", out var number) ? number.GetInt32() : 0;
            Find(typeof(Template), $"Effect/{effectFolders.ElementAtOrDefault(type)}{TableRows.Text(row, "res")}", TableRows.Text(row, "res"));
        }

        void Find(Type type, string name, string written) =>
            index.Find(type, name, message => problems.Add(table.FullPath, table.LineOf(written), message));
    }
}
