using System.Globalization;
using System.Text;

namespace GameFramework;

/// <summary>
/// Stores small settings of the device by key. All games share them. The file is read when the program starts, and written as a
/// whole by <see cref="OnSave"/>.
/// </summary>
public static class UserDataPrefs
{
    const double SecondsUntilSave = 1;
    /// <summary>Number of brackets that are open inside an entry: those of the file's object, of its list, and of the entry.</summary>
    const int EntryDepth = 3;

    static Dictionary<string, UserVariable>? values;
    static string? lastWrittenText;
    static bool isSaveScheduled;

    static UserDataPrefs() => App.Exited += () => (values, lastWrittenText, isSaveScheduled) = (null, null, false);

    static string FilePath => GamePath.Instance.UserDataPath + GameConst.UserDataFileName;

    public static void OnInit()
    {
        if (values != null)
        {
            CLog.DefaultLog("UserDataPrefs已经初始化");
            return;
        }
        values = [];
        if (UnreadableFiles.IsMissingOrInUnreadableFolder(FilePath)) ReportManager.Instance?.Reportclient_error(1001, "文件不存在");
        else if (!TryReadFile())
        {
            ReportManager.Instance?.Reportclient_error(1001, "数据解析失败");
            UnreadableFiles.Rename(FilePath);
        }
    }

    /// <summary>Loads all values that can be read. Returns false if a part of the file can't be read.</summary>
    static bool TryReadFile()
    {
        var text = "";
        try { text = FileManager.Instance.ReadFileText(FilePath); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { CLog.Error(failure.Message); }
        var isWhole = TrySplitEntries(text, out var entries);
        foreach (var entry in entries)
        {
            if (Json.ToObject(entry) is not { } node) isWhole = false;
            else if (node.Get(nameof(UserVariable.Key))?.ToString() is { Length: > 0 } key)
                values![key] = UserVariable.BuildVariable(key, node.Get(nameof(UserVariable.StrVar))?.ToString(),
                    ParseIntOrZero(node.Get(nameof(UserVariable.IntVar))), ParseFloatOrZero(node.Get(nameof(UserVariable.FloatVar))));
        }
        return isWhole;
    }

    // A number that is invalid or out of range becomes 0, so that the other settings can still be loaded.

    static int ParseIntOrZero(JsonData? node) =>
        double.TryParse(node?.ToString(), CultureInfo.InvariantCulture, out var number) && number == (int)number ? (int)number : 0;
    static float ParseFloatOrZero(JsonData? node) =>
        float.TryParse(node?.ToString(), CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : 0;

    /// <summary>
    /// Splits the file's text into the JSON objects of its entries, without white space. Returns false if the text is incomplete; the complete
    /// entries are returned all the same.
    /// </summary>
    static bool TrySplitEntries(string text, out List<string> entries)
    {
        entries = [];
        var entry = new StringBuilder();
        var (depth, isQuoted) = (0, false);
        foreach (var c in text)
        {
            // Quotes inside a string are written as escape codes, so each quote begins or ends a string.
            if (c == '"') isQuoted = !isQuoted;
            if (!isQuoted && char.IsWhiteSpace(c)) continue;
            if (!isQuoted && c is '{' or '[')
            {
                depth++;
                if (depth == EntryDepth) entry.Clear();
            }
            entry.Append(c);
            if (!isQuoted && c is '}' or ']')
            {
                if (depth == EntryDepth) entries.Add(entry.ToString());
                depth--;
            }
        }
        return depth == 0 && !isQuoted && text.TrimStart().StartsWith('{');
    }

    /// <summary>Saves one second after a change, so that no settings are lost if the program is killed.</summary>
    static void ScheduleSave()
    {
        if (isSaveScheduled) return;
        isSaveScheduled = true;
        Scheduler.RunAfterUnscaled(SecondsUntilSave, static () =>
        {
            isSaveScheduled = false;
            if (!DataManagerPool.IsGlobalStorageDisabled) OnSave();
        });
    }

    public static void OnSave()
    {
        if (DataManagerPool.IsGlobalStorageDisabled)
        {
            CLog.Warning("UserDataPrefs数据存储功能被禁用了");
            return;
        }
        WriteFileIfChanged();
    }

    /// <summary>Writes the file if a value has changed, even during a login, when <see cref="OnSave"/> does nothing.</summary>
    internal static void WriteFileIfChanged()
    {
        if (values == null) return;
        var text = Json.ToJson(new UserData { UserDataList = [.. values.Values] });
        if (text == lastWrittenText)
        {
            CLog.Log("UserData数据没有发生变化，不存储");
            return;
        }
        if (!FileManager.Instance.SaveFile(FilePath, text)) return;
        var before = lastWrittenText;
        SafeFile.AddRollbackCallback(() => lastWrittenText = before);
        lastWrittenText = text;
        ReportManager.Instance?.ReportSaveUserData(DescribeLoginUser());
    }

    /// <summary>Returns the ID of the logged-in user for analytics, or a text that says why there is none.</summary>
    static string DescribeLoginUser()
    {
        if (Find(UserDataKey.LoginUserID) is not { } user) return "空";
        return string.IsNullOrEmpty(user.StrVar) ? "userId空" : user.StrVar;
    }

    /// <summary>Makes the next save write the file even if no value has changed. Called after the file was deleted.</summary>
    internal static void ForceNextSave() => lastWrittenText = null;

    public static int GetInt(string key, int otherwise = 0) => Find(key)?.IntVar ?? otherwise;
    public static float GetFloat(string key, float otherwise = 0) => Find(key)?.FloatVar ?? otherwise;
    public static string GetString(string key, string otherwise = "") => Find(key)?.StrVar ?? otherwise;

    public static void SetInt(string key, int value) { if (GetOrCreateForChange(key) is { } variable) variable.IntVar = value; }
    public static void SetFloat(string key, float value) { if (GetOrCreateForChange(key) is { } variable) variable.FloatVar = value; }
    public static void SetString(string key, string? value) { if (value != null && GetOrCreateForChange(key) is { } variable) variable.StrVar = value; }

    [KnownOutside] public static bool HasKey(string key) => Find(key) != null;

    public static void DeleteKey(string key)
    {
        if (values?.Remove(key) == true) ScheduleSave();
    }

    [KnownOutside] public static void DeleteAll()
    {
        foreach (var key in values?.Keys.ToArray() ?? []) DeleteKey(key);
    }

    static UserVariable? Find(string key) => values?.GetValueOrDefault(key);

    static UserVariable? GetOrCreateForChange(string key)
    {
        if (values == null || string.IsNullOrEmpty(key)) return null;
        ScheduleSave();
        if (!values.TryGetValue(key, out var variable)) values[key] = variable = new() { Key = key };
        return variable;
    }
}
