using System.Globalization;
using System.Text.Json;
using System.Text;

namespace KVNSDK;

/// <summary>Parses data from the native SDK (JSON objects, JSON arrays and user data) and stores the last user.</summary>
[KnownOutside]
public static class Util
{
    /// <summary>Parses a JSON object. Returns null for everything else.</summary>
    public static Dictionary<string, object?>? DataParse(string? data) => DataParse(data, isSecret: false);

    internal static Dictionary<string, object?>? DataParse(string? data, bool isSecret)
    {
        Log.Info("get callback data: " + (isSecret ? "" : data));
        return ParseJson(data) as Dictionary<string, object?>;
    }

    /// <summary>Parses a JSON array of objects. Elements of other types become null.</summary>
    public static List<Dictionary<string, object?>?> DataParses(string? data)
    {
        Log.Info("DataParses:get callback data: " + data);
        return ParseJson(data) is List<object?> items ? [.. items.Select(item => item as Dictionary<string, object?>)] : [];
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

    // User data: parsed from texts such as "{userId=7, nickName=Ann}"; the last user is stored in a file.

    /// <summary>The key that encrypts the file of the last user, eight characters. Files that were written with another key can't be read.</summary>
    public static string LoginCacheKey { get; set; } = GameConst.FrameworkKey;

    static string LoginCachePath => GamePath.Instance.UserDataPath + "LoginUserInfo.txt";

    public static LoginUserData? ResolveUserInfo(string? userStr)
    {
        if (string.IsNullOrEmpty(userStr))
        {
            CLog.Log("Login:用户数据解析失败，用户数据为空");
            return null;
        }
        var values = DataParseUserInfo(userStr);
        var user = new LoginUserData();
        foreach (var field in typeof(LoginUserData).GetFields()) field.SetValue(user, values.GetValueOrDefault(field.Name, ""));
        return user;
    }

    /// <summary>Splits the text into keys and values. The first of several equal keys counts, and a value may contain "=".</summary>
    static Dictionary<string, string> DataParseUserInfo(string data)
    {
        var values = new Dictionary<string, string>();
        foreach (var piece in data.Trim('{').Trim('}').Split(','))
            if (piece.Split('=', 2) is [var key, var value]) values.TryAdd(key.Trim(), value);
        return values;
    }

    public static LoginUserData? ReadLoginUserInfo()
    {
        try
        {
            if (FileManager.Instance.ReadFileBytes(LoginCachePath) is not { Length: > 0 } bytes) return null;
            return PlainJson.TryRead<LoginUserData>(Encoding.UTF8.GetString(XXTEAHelper.Decrypt(bytes, LoginCacheKey)), out var user) ? user : null;
        }
        // The file was written with another key or is damaged.
        catch (Exception failure) when (failure is InvalidDataException or IOException or UnauthorizedAccessException) { return null; }
    }

    /// <summary>Stores the user without the password, because everyone who has the program could decrypt it.</summary>
    public static void SaveLoginUserInfo(LoginUserData loginUserData) =>
        FileManager.Instance.SaveFileBytes(LoginCachePath,
            XXTEAHelper.Encrypt(Encoding.UTF8.GetBytes(PlainJson.ConvertToJson(loginUserData.CopyWithoutPassword())), LoginCacheKey));

    public static void DeleteLoginInfo() => FileManager.Instance.DelFile(LoginCachePath);
    public static void DeleteSDKCashInfo() => DeleteLoginInfo();
}
