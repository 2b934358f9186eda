using System.Globalization;
using System.Text.Json;

namespace KVNSDK;

/// <summary>Parses data from the native SDK (JSON objects, JSON arrays and user data) and stores the last user.</summary>
public static partial class Util
{
    /// <summary>Parses a JSON object. Returns null for everything else.</summary>
    public static Dictionary<string, object?>? DataParse(string? data) => DataParse(data, isSecret: false);

    internal static Dictionary<string, object?>? DataParse(string? data, bool isSecret)
    {
        Log.Info("get callback data: " + (isSecret ? "" : data));
        return ParseJson(data) as Dictionary<string, object?>;
    }

    /// <summary>Returns a value as a string: numbers in decimal, booleans as "True" and "False". A missing key gives an empty string.</summary>
    internal static string GetValueAsText(Dictionary<string, object?>? map, string key) =>
        Convert.ToString(map?.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";

    /// <summary>Returns a value as an integer, or `otherwise` if it isn't one.</summary>
    internal static int GetInt(Dictionary<string, object?>? map, string key, int otherwise = 0) => GetInt(GetValueAsText(map, key), otherwise);

    internal static int GetInt(string? text, int otherwise = 0) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    internal static long GetValueAsLong(Dictionary<string, object?>? map, string key) =>
        long.TryParse(GetValueAsText(map, key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    static object? ParseJson(string? json)
    {
        if (string.IsNullOrEmpty(json)) return null;
        try
        {
            using var document = JsonDocument.Parse(json);
            return ConvertJsonValue(document.RootElement);
        }
        // Half of a surrogate pair, as in a truncated emoji, is invalid text and makes the parser throw.
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or ArgumentException) { return null; }
    }

    static object? ConvertJsonValue(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.Object => ConvertJsonObject(element),
        JsonValueKind.Array => element.EnumerateArray().Select(ConvertJsonValue).ToList(),
        JsonValueKind.String => GetStringOrNull(element),
        JsonValueKind.Number => element.TryGetInt64(out var whole) ? (object)whole : element.GetDouble(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => null,
    };

    /// <summary>Returns null for invalid text, such as one half of an emoji's surrogate pair.</summary>
    static string? GetStringOrNull(JsonElement element)
    {
        try { return element.GetString(); }
        catch (InvalidOperationException) { return null; }
    }

    static Dictionary<string, object?> ConvertJsonObject(JsonElement element)
    {
        var map = new Dictionary<string, object?>();
        foreach (var member in element.EnumerateObject()) map[member.Name] = ConvertJsonValue(member.Value);
        return map;
    }
}
