using System.Globalization;
using System.Text.Json;
using System.Text;

namespace KVNSDK;

/// <summary>Reads what the native SDK sends: JSON objects, JSON arrays of objects, and the text of a user.</summary>
[KnownOutside]
public static class Util
{
    /// <summary>None for everything but a JSON object.</summary>
    public static Dictionary<string, object?>? DataParse(string? data) => DataParse(data, isSecret: false);

    internal static Dictionary<string, object?>? DataParse(string? data, bool isSecret)
    {
        Log.Info("get callback data: " + (isSecret ? "" : Secrets.Mask(data ?? "")));
        return Read(data) as Dictionary<string, object?>;
    }

    /// <summary>An element that isn't an object leaves an empty place.</summary>
    public static List<Dictionary<string, object?>?> DataParses(string? data)
    {
        Log.Info("DataParses:get callback data: " + Secrets.Mask(data ?? ""));
        return Read(data) is List<object?> items ? [.. items.Select(item => item as Dictionary<string, object?>)] : [];
    }

    /// <summary>Empty for a missing key; numbers in decimal, "True" and "False".</summary>
    internal static string TextOf(Dictionary<string, object?>? map, string key) =>
        Convert.ToString(map?.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";

    /// <summary>0 for a text that is no number.</summary>
    internal static int IntOf(Dictionary<string, object?>? map, string key, int otherwise = 0) => IntOf(TextOf(map, key), otherwise);

    internal static int IntOf(string? text, int otherwise = 0) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    internal static long LongOf(Dictionary<string, object?>? map, string key) =>
        long.TryParse(TextOf(map, key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    static object? Read(string? json)
    {
        if (string.IsNullOrEmpty(json)) return null;
        try
        {
            using var document = JsonDocument.Parse(json);
            return ValueOf(document.RootElement);
        }
        // Half an emoji is no text, wherever it stands.
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or ArgumentException) { return null; }
    }

    static object? ValueOf(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.Object => MapOf(element),
        JsonValueKind.Array => element.EnumerateArray().Select(ValueOf).ToList(),
        JsonValueKind.String => StringOf(element),
        JsonValueKind.Number => element.TryGetInt64(out var whole) ? (object)whole : element.GetDouble(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => null,
    };

    /// <summary>Half an emoji is no text.</summary>
    static string? StringOf(JsonElement element)
    {
        try { return element.GetString(); }
        catch (InvalidOperationException) { return null; }
    }

    static Dictionary<string, object?> MapOf(JsonElement element)
    {
        var map = new Dictionary<string, object?>();
        foreach (var member in element.EnumerateObject()) map[member.Name] = ValueOf(member.Value);
        return map;
    }

    // Users: their text "{userId=7, nickName=Ann}", and the file that remembers the last one.

    /// <summary>Eight characters. Stored files are read only with the key that they were written with.</summary>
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

    /// <summary>The first of equal keys counts; a value may hold further "=".</summary>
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
        // Written with another key, or damaged.
        catch (Exception failure) when (failure is InvalidDataException or IOException or UnauthorizedAccessException) { return null; }
    }

    /// <summary>The password stays out: whoever has the program could read it.</summary>
    public static void SaveLoginUserInfo(LoginUserData loginUserData) =>
        FileManager.Instance.SaveFileBytes(LoginCachePath,
            XXTEAHelper.Encrypt(Encoding.UTF8.GetBytes(PlainJson.Write(loginUserData.WithoutPassword())), LoginCacheKey));

    public static void DeleteLoginInfo() => FileManager.Instance.DelFile(LoginCachePath);
    public static void DeleteSDKCashInfo() => DeleteLoginInfo();
}
