using System.Text;

namespace KVNSDK;

// Users: their text "{userId=7, nickName=Ann}", and the file that remembers the last one.
public static partial class Util
{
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
        FileManager.Instance.SaveFileBytes(LoginCachePath, XXTEAHelper.Encrypt(Encoding.UTF8.GetBytes(PlainJson.Write(loginUserData.WithoutPassword())), LoginCacheKey));

    public static void DeleteLoginInfo() => FileManager.Instance.DelFile(LoginCachePath);
    public static void DeleteSDKCashInfo() => DeleteLoginInfo();
}
