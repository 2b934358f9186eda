using System.Text;

namespace KVNSDK;

// Members that only other games need.
public static partial class Util
{
    /// <summary>Parses a JSON array of objects. Elements of other types become null.</summary>
    [KnownOutside] public static List<Dictionary<string, object?>?> DataParses(string? data)
    {
        Log.Info("DataParses:get callback data: " + data);
        return ParseJson(data) is List<object?> items ? [.. items.Select(item => item as Dictionary<string, object?>)] : [];
    }

    /// <summary>The key that encrypts the file of the last user, eight characters. Files that were written with another key can't be read.</summary>
    [KnownOutside] public static string LoginCacheKey { get; set; } = GameConst.FrameworkKey;

    static string LoginCachePath => GamePath.Instance.UserDataPath + "LoginUserInfo.txt";

    [KnownOutside] public static LoginUserData? ResolveUserInfo(string? userStr)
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

    [KnownOutside] public static LoginUserData? ReadLoginUserInfo()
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
    [KnownOutside] public static void SaveLoginUserInfo(LoginUserData loginUserData) =>
        FileManager.Instance.SaveFileBytes(LoginCachePath,
            XXTEAHelper.Encrypt(Encoding.UTF8.GetBytes(PlainJson.ConvertToJson(loginUserData.CopyWithoutPassword())), LoginCacheKey));

    [KnownOutside] public static void DeleteLoginInfo() => FileManager.Instance.DelFile(LoginCachePath);
    [KnownOutside] public static void DeleteSDKCashInfo() => DeleteLoginInfo();
}
