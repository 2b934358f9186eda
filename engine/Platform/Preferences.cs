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
    static bool isChanged, hasSaveFailed, maySave;

    static string FilePath => Path.Combine(App.DataFolder, "Preferences.json");
    static SortedDictionary<string, JsonElement> Values => values ??= ReadOrReset();

    /// <summary>Returns a setting, or <paramref name="fallback"/> if it was never set or isn't a whole number.</summary>
    public static int GetInt(string name, int fallback = 0) =>
        Values.TryGetValue(name, out var value) && value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out var number) ? number : fallback;

    public static void SetInt(string name, int value)
    {
        Values[name] = JsonSerializer.SerializeToElement(value);
        // A failed save isn't repeated by itself, so the next change schedules another one.
        if (!isChanged || hasSaveFailed) Scheduler.RunAfterUnscaled(SecondsUntilSave, Save);
        isChanged = true;
    }

    public static void Save()
    {
        if (!isChanged || !maySave) return;
        try
        {
            SafeFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(Values, layout));
            isChanged = hasSaveFailed = false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (!hasSaveFailed) Log.Warning($"The player's settings can't be saved: {failure.Message}");
            hasSaveFailed = true;
        }
    }

    static SortedDictionary<string, JsonElement> ReadOrReset()
    {
        maySave = true;
        try
        {
            return JsonSerializer.Deserialize<SortedDictionary<string, JsonElement>>(File.ReadAllBytes(FilePath)) ?? [];
        }
        catch (Exception failure) when (failure is FileNotFoundException or DirectoryNotFoundException) { return []; }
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
        isChanged = hasSaveFailed = false;
    }
}
