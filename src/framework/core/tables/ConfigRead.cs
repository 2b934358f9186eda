using System.Globalization;
using System.Text.Json;

namespace GameFramework;

/// <summary>
/// Reads the tables of the running game: texts named after their row class, holding either an array of
/// rows or an object whose "Datas" is that array. The rows belong to the caller.
/// </summary>
[KnownOutside]
public static class ConfigRead
{
    static int startedReadCount, finishedReadCount;

    /// <summary>The package with the tables; set by the game before it reads.</summary>
    public static ResourcesInfo? configRes;

    /// <summary>The running game's tables are objects with "Datas".</summary>
    public static bool IsUserEngineJson;

    static ConfigRead() => App.Exited += () => (configRes, IsUserEngineJson) = (null, false);

    internal static bool HasTables => IContentLoader.Current.HasTables;

    /// <summary>Adds the rows of an array by their keys. The first of equal keys stays.</summary>
    public static void readConfig<T>(Dictionary<object, T> table) where T : BaseConfig => ReadKeyed(table, isWrapped: false);

    /// <summary>Adds the rows of an object's "Datas" by their keys.</summary>
    public static void readConfigByEngineJson<T>(Dictionary<object, T> table) where T : BaseConfig => ReadKeyed(table, isWrapped: true);

    /// <summary>All rows of an array; null when there is no such table.</summary>
    public static List<T>? readConfig<T>() where T : BaseConfig => LoadText(typeof(T).Name) is { } text ? ReadRows<T>(typeof(T).Name, text, false) : null;

    /// <summary>The first row of an array.</summary>
    public static T? readConfigV<T>() where T : BaseConfig => readConfig<T>()?.FirstOrDefault();

    /// <summary>The one record that the table consists of.</summary>
    public static T? readConfigVByEngineJson<T>() where T : BaseConfig =>
        LoadText(typeof(T).Name) is { } text ? Map<T>(typeof(T).Name, text, '{') : null;

    /// <summary>Replaces the rows by those of the table as it is now.</summary>
    public static void ReloadConfig<T>(Dictionary<object, T> table) where T : BaseConfig
    {
        table.Clear();
        var name = typeof(T).Name;
        if (LoadText(name) is { } text) AddRows(table, ReadRows<T>(name, text, false), row => row.UniqueID, name);
    }

    /// <summary>Puts the rows of a variant in the place of a table's own, which stay while the variant has none. Whether it had any.</summary>
    public static bool TakeVariant<K, T, V>(Dictionary<K, T> table, Dictionary<K, V> variant) where K : notnull where V : T
    {
        if (variant.Count == 0) return false;
        table.Clear();
        foreach (var (key, row) in variant) table.Add(key, row);
        return true;
    }

    /// <summary>In the form that the running game uses; the caller has seen to the package.</summary>
    internal static List<T>? ReadConfigList<T>(string name) where T : BaseConfig =>
        HasTables && IContentLoader.Current.FindTable(name) is { } text ? ReadRows<T>(name, text, IsUserEngineJson) : null;

    /// <summary>Ends when every keyed read that was started has ended.</summary>
    public static async Task waitLoadComplate() => await Wait.Until(() => startedReadCount == finishedReadCount);

    /// <summary>Adds rows by a key; the first of equal keys stays.</summary>
    internal static void AddRows<K, T>(Dictionary<K, T> table, IEnumerable<T>? rows, Func<T, K> key, string title) where K : notnull
    {
        foreach (var row in rows ?? [])
            if (key(row) is null or "") CLog.Error($"表[{title}]中有没有键的数据");
            else if (!table.TryAdd(key(row), row)) CLog.Error($"表[{title}]中有相同键({key(row)})");
    }

    static void ReadKeyed<T>(Dictionary<object, T> table, bool isWrapped) where T : BaseConfig
    {
        startedReadCount++;
        var name = typeof(T).Name;
        try
        {
            if (LoadText(name) is { } text) AddRows(table, ReadRows<T>(name, text, isWrapped), row => row.UniqueID, name);
        }
        finally { finishedReadCount++; }
    }

    static string? LoadText(string name, string? missing = null)
    {
        if (!HasTables)
        {
            CLog.Error("ResourcesInfo为NULL");
            return null;
        }
        var text = IContentLoader.Current.FindTable(name);
        if (text == null) CLog.Error(missing ?? "配置文件不存在" + name);
        return text;
    }

    static List<T> ReadRows<T>(string name, string text, bool isWrapped)
    {
        var rows = new List<T>();
        foreach (var json in (isWrapped ? Map<UnSerialization<JsonElement>>(name, text, '{')?.Datas : Map<List<JsonElement>>(name, text, '[')) ?? [])
            try
            {
                if (json.Deserialize<T>(PlainJson.Options) is { } row) rows.Add(row);
            }
            catch (JsonException failure) { CLog.Error($"配置文件{name}中有一行格式错误：{failure.Message} {json}"); }
        return rows;
    }

    /// <summary>Whatever stands before the first bracket is no part of the table.</summary>
    static T? Map<T>(string name, string text, char bracket) where T : class
    {
        try { return PlainJson.Read<T>(text[Math.Max(0, text.IndexOf(bracket))..]); }
        catch (JsonException failure)
        {
            CLog.Error($"配置文件{name}格式错误：{failure.Message}");
            return null;
        }
    }

    // Tables of other forms.

    /// <summary>The rows as texts, each ended by "^", by what stands between their first colon and comma.</summary>
    public static Dictionary<object, string>? readConfigB<T>() where T : BaseConfig
    {
        startedReadCount++;
        try { return LoadText(typeof(T).Name) is { } text ? SplitRows(typeof(T).Name, text) : null; }
        finally { finishedReadCount++; }
    }

    static Dictionary<object, string> SplitRows(string name, string text)
    {
        var table = new Dictionary<object, string>();
        foreach (var row in text.Split('^')[..^1])
        {
            if (row.Length == 0) continue;
            var start = row.IndexOf(':') + 1;
            var end = row.IndexOf(',');
            var key = start > 0 && end > start ? row[start..end].Trim('"') : "";
            if (key.Length == 0) CLog.Error($"配置文件{name} 中数据[{row}]不合法");
            else if (!table.TryAdd(key, row)) CLog.Error($"表[{name}]中有相同键({key})");
        }
        return table;
    }

    /// <summary>Adds the lengths of short sounds in seconds.</summary>
    public static void readOnceAudioConfig(Dictionary<string, float> lengths)
    {
        const string Name = "OnceAudioConfig";
        if (LoadText(Name, "OnceAudioConfig不存在,请点击Assets/生成AudioOnce配置并提交") is not { } text) return;
        foreach (var audio in Map<OnceAudioData.AudioList>(Name, text, '{')?.AudioInfos ?? [])
            if (!float.TryParse(audio.Length, CultureInfo.InvariantCulture, out var seconds)) CLog.Error($"配置文件{Name} 中数据[{audio.Name}]不合法");
            else if (!lengths.TryAdd(audio.Name, seconds)) CLog.Error($"表[{Name}]中有相同键({audio.Name})");
    }
}
