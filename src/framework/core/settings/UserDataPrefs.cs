namespace GameFramework;

/// <summary>
/// Small settings of the device by key, shared by all games. Read once, kept in memory, and written as a
/// whole by <see cref="OnSave"/>.
/// </summary>
public static class UserDataPrefs
{
    static Dictionary<string, UserVariable>? values;
    static string savedMd5 = "";

    static UserDataPrefs() => Game.Ended += () => (values, savedMd5) = (null, "");

    static string FilePath => GamePath.Instance.UserDataPath + GameConst.UserDataFileName;

    public static void OnInit()
    {
        if (values != null)
        {
            CLog.DefaultLog("UserDataPrefs已经初始化");
            return;
        }
        values = [];
        if (!File.Exists(FilePath)) ReportManager.Instance?.Reportclient_error(1001, "文件不存在");
        else if (Read() is { } data)
            foreach (var variable in data.UserDataList)
                if (!string.IsNullOrEmpty(variable.Key)) values[variable.Key] = variable;
    }

    static UserData? Read()
    {
        var text = "";
        try { text = FileManager.Instance.ReadFileText(FilePath); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { CLog.Error(failure.Message); }
        if (text.TrimEnd().EndsWith("]}", StringComparison.Ordinal) && Parse(text) is { } data) return data;
        ReportManager.Instance?.Reportclient_error(1001, "数据解析失败");
        FileManager.Instance.SetAside(FilePath);
        // A file that was cut off is sound up to its last whole entry.
        var end = text.LastIndexOf("},{", StringComparison.Ordinal);
        return end < 0 ? null : Parse(text[..end] + "}]}");
    }

    static UserData? Parse(string text)
    {
        try { return Json.ToObject<UserData>(text); }
        catch (Exception failure) when (failure is FormatException or OverflowException) { return null; }
    }

    public static void OnSave()
    {
        if (DataManagerPool.IsGlobalStorageDisabled)
        {
            CLog.Warning("UserDataPrefs数据存储功能被禁用了");
            return;
        }
        if (values == null) return;
        var text = Json.ToJson(new UserData { UserDataList = [.. values.Values] });
        var md5 = MD5Utils.MD5(text);
        if (md5 == savedMd5)
        {
            CLog.Log("UserData数据没有发生变化，不存储");
            return;
        }
        if (!FileManager.Instance.SaveFile(FilePath, text)) return;
        savedMd5 = md5;
        ReportManager.Instance?.ReportSaveUserData(!values.TryGetValue(UserDataKey.LoginUserID, out var user) ? "空" : string.IsNullOrEmpty(user.StrVar) ? "userId空" : user.StrVar);
    }

    public static int GetInt(string key, int otherwise = 0) => Find(key)?.IntVar ?? otherwise;
    public static float GetFloat(string key, float otherwise = 0) => Find(key)?.FloatVar ?? otherwise;
    public static string GetString(string key, string otherwise = "") => Find(key)?.StrVar ?? otherwise;

    public static void SetInt(string key, int value) { if (FindOrAdd(key) is { } variable) variable.IntVar = value; }
    public static void SetFloat(string key, float value) { if (FindOrAdd(key) is { } variable) variable.FloatVar = value; }
    public static void SetString(string key, string? value) { if (value != null && FindOrAdd(key) is { } variable) variable.StrVar = value; }

    public static bool HasKey(string key) => Find(key) != null;
    public static void DeleteKey(string key) => values?.Remove(key);
    public static void DeleteAll() => values?.Clear();

    static UserVariable? Find(string key) => values?.GetValueOrDefault(key);

    static UserVariable? FindOrAdd(string key)
    {
        if (values == null || string.IsNullOrEmpty(key)) return null;
        if (!values.TryGetValue(key, out var variable)) values[key] = variable = new() { Key = key };
        return variable;
    }
}
