using System.Text.Json;

namespace Engine;

/// <summary>
/// Small choices of the player by name, such as the language. They are on disk soon after a change, and at
/// once after <see cref="Save"/>.
/// </summary>
public static class Preferences
{
    const double SecondsUntilSave = 1;

    static readonly JsonSerializerOptions layout = new() { WriteIndented = true };

    static SortedDictionary<string, JsonElement>? values;
    /// <summary>For everything else, what another copy of the program has written holds.</summary>
    static readonly HashSet<string> changed = [];
    static bool hasComplained, maySave;

    static string FilePath => Path.Combine(App.DataFolder, "Preferences.json");
    static SortedDictionary<string, JsonElement> Values => values ??= Read();

    public static bool Has(string name) => Values.ContainsKey(name);

    public static int GetInt(string name, int without = 0) =>
        Find(name, JsonValueKind.Number) is { } value && value.TryGetInt32(out var number) ? number : without;

    public static float GetFloat(string name, float without = 0) =>
        Find(name, JsonValueKind.Number) is { } value ? value.GetSingle() : without;

    public static string GetText(string name, string without = "") =>
        Find(name, JsonValueKind.String)?.GetString() ?? without;

    public static void SetInt(string name, int value) => Set(name, JsonSerializer.SerializeToElement(value));
    public static void SetFloat(string name, float value) => Set(name, JsonSerializer.SerializeToElement(value));
    public static void SetText(string name, string value) => Set(name, JsonSerializer.SerializeToElement(value));

    public static void Remove(string name)
    {
        if (Values.Remove(name)) SaveSoon(name);
    }

    public static void Save()
    {
        if (changed.Count == 0 || !maySave) return;
        foreach (var (name, value) in Read())
            if (!changed.Contains(name)) Values[name] = value;
        try
        {
            SafeFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(Values, layout));
            changed.Clear();
            hasComplained = false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (!hasComplained) Log.Warning($"The player's choices can't be saved: {failure.Message}");
            hasComplained = true;
        }
    }

    static JsonElement? Find(string name, JsonValueKind kind) =>
        Values.TryGetValue(name, out var value) && value.ValueKind == kind ? value : null;

    static void Set(string name, JsonElement value)
    {
        Values[name] = value;
        SaveSoon(name);
    }

    static void SaveSoon(string name)
    {
        if (changed.Count == 0) Wait.UnscaledSeconds(SecondsUntilSave).OnCompleted(Save);
        changed.Add(name);
    }

    static SortedDictionary<string, JsonElement> Read()
    {
        maySave = true;
        if (!File.Exists(FilePath)) return [];
        try
        {
            return JsonSerializer.Deserialize<SortedDictionary<string, JsonElement>>(File.ReadAllBytes(FilePath)) ?? [];
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            var aside = SafeFile.Quarantine(FilePath);
            maySave = aside != null;
            Log.Warning($"The player's choices can't be read and start anew; the old file is kept as '{aside ?? FilePath}'. {failure.Message}");
            return [];
        }
    }

    /// <summary>Forgets what isn't saved; the next game reads its own file.</summary>
    internal static void Reset()
    {
        values = null;
        changed.Clear();
        hasComplained = false;
    }
}
