/*
 * Keeps the settings in a dictionary in memory, from OnInit until the game ends. Outside that time
 * the getters return their fallback and the setters do nothing, so OnInit must come first. OnSave
 * writes nothing.
 */
namespace GameFramework;

/// <summary>Small settings of the device by key. Each key has a number, a fraction and a text.</summary>
public static class UserDataPrefs
{
    static Dictionary<string, (string? Text, int Int, float Float)>? values;

    static UserDataPrefs() => Game.Ended += () => values = null;

    /// <summary>
    /// A repeated call keeps the values that are already there.
    /// </summary>
    public static void OnInit() => values ??= [];
    public static void OnSave() { }

    /// <summary>
    /// The fallback counts only for a missing key. After SetFloat("a", 1.5f), GetInt("a", 7) finds
    /// the entry and returns its number, 0.
    /// </summary>
    public static int GetInt(string key, int otherwise = 0) => values?.TryGetValue(key, out var found) == true ? found.Int : otherwise;
    public static float GetFloat(string key, float otherwise = 0) => values?.TryGetValue(key, out var found) == true ? found.Float : otherwise;
    /// <summary>
    /// A text that was never set is null, so here the fallback also applies to an existing key.
    /// </summary>
    public static string GetString(string key, string otherwise = "") => values?.TryGetValue(key, out var found) == true ? found.Text ?? otherwise : otherwise;

    /// <summary>
    /// Copies the entry, or a default one for a new key, and replaces one value, so the key's other
    /// two values survive.
    /// </summary>
    public static void SetInt(string key, int value) { if (values != null) values[key] = values.GetValueOrDefault(key) with { Int = value }; }
    public static void SetFloat(string key, float value) { if (values != null) values[key] = values.GetValueOrDefault(key) with { Float = value }; }
    public static void SetString(string key, string value) { if (values != null) values[key] = values.GetValueOrDefault(key) with { Text = value }; }

    public static bool HasKey(string key) => values?.ContainsKey(key) == true;
    public static void DeleteKey(string key) => values?.Remove(key);
    public static void DeleteAll() => values?.Clear();
}
