using System.Text.Json;

namespace Engine;

/// <summary>
/// Stores small settings of the player by name, such as the language. Changes are saved to disk after a second, or immediately by <see
/// cref="Save"/>.
/// </summary>
public static class Preferences
{
    const double SecondsUntilSave = 1;

    static readonly JsonSerializerOptions layout = new() { WriteIndented = true };

    static SortedDictionary<string, JsonElement>? values;
    /// <summary>
    /// Names of the settings that were changed since the last save. For all others, the values in the file are kept, since another
    /// instance of the program may have written them.
    /// </summary>
    static readonly HashSet<string> changed = [];
    static bool hasComplained, maySave;

    static string FilePath => Path.Combine(App.DataFolder, "Preferences.json");
    static SortedDictionary<string, JsonElement> Values => values ??= ReadOrReset();

    /// <summary>Returns a setting, or <paramref name="without"/> if it was never set or isn't a whole number.</summary>
    public static int GetInt(string name, int without = 0) =>
        Values.TryGetValue(name, out var value) && value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out var number) ? number : without;

    public static void SetInt(string name, int value)
    {
        Values[name] = JsonSerializer.SerializeToElement(value);
        // After a failed save, no other one is waiting.
        if (changed.Count == 0 || hasComplained) Wait.UnscaledSeconds(SecondsUntilSave).OnCompleted(Save);
        changed.Add(name);
    }

    public static void Save()
    {
        if (changed.Count == 0 || !maySave) return;
        foreach (var (name, value) in ReadOrReset())
            if (!changed.Contains(name)) Values[name] = value;
        try
        {
            SafeFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(Values, layout));
            changed.Clear();
            hasComplained = false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (!hasComplained) Log.Warning($"The player's settings can't be saved: {failure.Message}");
            hasComplained = true;
        }
    }

    static SortedDictionary<string, JsonElement> ReadOrReset()
    {
        maySave = true;
        if (!File.Exists(FilePath)) return [];
        try
        {
            return JsonSerializer.Deserialize<SortedDictionary<string, JsonElement>>(File.ReadAllBytes(FilePath)) ?? [];
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            var aside = SafeFile.RenameDamagedFile(FilePath);
            maySave = aside != null;
            Log.Warning($"The player's settings can't be read and are reset. The old file is kept as '{aside ?? FilePath}'. {failure.Message}");
            return [];
        }
    }

    /// <summary>Discards unsaved changes at the end of a game. The next game loads its own file.</summary>
    internal static void Reset()
    {
        values = null;
        changed.Clear();
        hasComplained = false;
    }
}
