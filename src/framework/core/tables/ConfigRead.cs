using System.Globalization;
using System.Text.Json;

namespace GameFramework;

/// <summary>
/// Reads the tables of the running game. A table is a JSON file named after its row class. It contains either an array of
/// rows, or an object with this array as its member "Datas". Nothing is cached: each call returns new rows.
/// </summary>
public static class ConfigRead
{
    /// <summary>The bundle that contains the tables. The game sets it before it reads the first table.</summary>
    public static ResourcesInfo? configRes;

    /// <summary>Whether the running game's tables are objects with a member "Datas", not plain arrays.</summary>
    public static bool IsUserEngineJson;

    static ConfigRead() => App.Exited += () => (configRes, IsUserEngineJson) = (null, false);

    internal static bool HasTables => IContentLoader.Current.HasTables;

    /// <summary>Reads a table that is an array, and adds its rows by their keys. If a key occurs twice, the first row is kept.</summary>
    public static void readConfig<T>(Dictionary<object, T> table) where T : BaseConfig => ReadIntoTable(table, isWrapped: false);

    /// <summary>Reads a table that is an object with a member "Datas", and adds its rows by their keys.</summary>
    public static void readConfigByEngineJson<T>(Dictionary<object, T> table) where T : BaseConfig => ReadIntoTable(table, isWrapped: true);

    /// <summary>Reads a table that is an array, and returns its rows, or null if the table doesn't exist.</summary>
    [KnownOutside]
    public static List<T>? readConfig<T>() where T : BaseConfig => LoadTableText(typeof(T).Name) is { } text ? ReadRows<T>(typeof(T).Name, text, false) : null;

    /// <summary>Reads a table that is an array, and returns its first row, or null if there is none.</summary>
    [KnownOutside] public static T? readConfigV<T>() where T : BaseConfig => readConfig<T>()?.FirstOrDefault();

    /// <summary>Reads a table that consists of a single object, and returns this object.</summary>
    public static T? readConfigVByEngineJson<T>() where T : BaseConfig =>
        LoadTableText(typeof(T).Name) is { } text ? ParseJson<T>(typeof(T).Name, text, '{') : null;

    /// <summary>Removes all rows and reads the table again.</summary>
    [KnownOutside] public static void ReloadConfig<T>(Dictionary<object, T> table) where T : BaseConfig
    {
        table.Clear();
        readConfig(table);
    }

    /// <summary>Replaces all rows of a table with those of its variant. Returns false and changes nothing if the variant is empty.</summary>
    public static bool TryReplaceRowsByVariant<K, T, V>(Dictionary<K, T> table, Dictionary<K, V> variant) where K : notnull where V : T
    {
        if (variant.Count == 0) return false;
        table.Clear();
        foreach (var (key, row) in variant) table.Add(key, row);
        return true;
    }

    /// <summary>
    /// Reads a table in the JSON form that the running game uses (<see cref="IsUserEngineJson"/>). Returns null, without logging an error, if the
    /// table doesn't exist.
    /// </summary>
    internal static List<T>? ReadConfigList<T>(string name) where T : BaseConfig =>
        HasTables && IContentLoader.Current.FindTableText(name) is { } text ? ReadRows<T>(name, text, IsUserEngineJson) : null;

    /// <summary>Waits for one frame. There is nothing else to wait for, because each table is read immediately.</summary>
    [KnownOutside] public static async Task waitLoadComplate() => await Wait.Frame();

    /// <summary>Adds rows to a table by their keys. Logs an error for rows without a key and for duplicate keys, of which the first row is kept.</summary>
    internal static void AddRows<K, T>(Dictionary<K, T> table, IEnumerable<T>? rows, Func<T, K> key, string title) where K : notnull
    {
        foreach (var row in rows ?? [])
            if (key(row) is null or "") CLog.Error($"表[{title}]中有没有键的数据");
            else if (!table.TryAdd(key(row), row)) CLog.Error($"表[{title}]中有相同键({key(row)})");
    }

    static void ReadIntoTable<T>(Dictionary<object, T> table, bool isWrapped) where T : BaseConfig
    {
        var name = typeof(T).Name;
        if (LoadTableText(name) is { } text) AddRows(table, ReadRows<T>(name, text, isWrapped), row => row.UniqueID, name);
    }

    static string? LoadTableText(string name, string? missingMessage = null)
    {
        if (!HasTables)
        {
            CLog.Error("ResourcesInfo为NULL");
            return null;
        }
        var text = IContentLoader.Current.FindTableText(name);
        if (text == null) CLog.Error(missingMessage ?? "配置文件不存在" + name);
        return text;
    }

    static List<T> ReadRows<T>(string name, string text, bool isWrapped)
    {
        var rows = new List<T>();
        foreach (var json in (isWrapped ? ParseJson<UnSerialization<JsonElement>>(name, text, '{')?.Datas
            : ParseJson<List<JsonElement>>(name, text, '[')) ?? [])
            try
            {
                if (json.Deserialize<T>(PlainJson.Options) is { } row) rows.Add(row);
            }
            catch (JsonException failure) { CLog.Error($"配置文件{name}中有一行格式错误：{failure.Message} {json}"); }
        return rows;
    }

    /// <summary>Parses the JSON that starts at the first <paramref name="bracket"/>, and ignores any text before it. Returns null if it is invalid.</summary>
    static T? ParseJson<T>(string name, string text, char bracket) where T : class
    {
        try { return PlainJson.Read<T>(text[Math.Max(0, text.IndexOf(bracket))..]); }
        catch (JsonException failure)
        {
            CLog.Error($"配置文件{name}格式错误：{failure.Message}");
            return null;
        }
    }

    // Tables in other formats

    /// <summary>
    /// Reads a table whose rows end with "^", and returns the rows as unparsed texts. The key of a row is the text between its first colon and
    /// its first comma.
    /// </summary>
    [KnownOutside] public static Dictionary<object, string>? readConfigB<T>() where T : BaseConfig =>
        LoadTableText(typeof(T).Name) is { } text ? SplitRowsByKey(typeof(T).Name, text) : null;

    static Dictionary<object, string> SplitRowsByKey(string name, string text)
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

    /// <summary>
    /// Reads the table of short sounds, and adds the length of each sound in seconds to <paramref name="lengths"/>, with the sound's name as key.
    /// </summary>
    public static void readOnceAudioConfig(Dictionary<string, float> lengths)
    {
        const string Name = "OnceAudioConfig";
        if (LoadTableText(Name, "OnceAudioConfig不存在,请点击Assets/生成AudioOnce配置并提交") is not { } text) return;
        foreach (var audio in ParseJson<OnceAudioData.AudioList>(Name, text, '{')?.AudioInfos ?? [])
            if (!float.TryParse(audio.Length, CultureInfo.InvariantCulture, out var seconds)) CLog.Error($"配置文件{Name} 中数据[{audio.Name}]不合法");
            else if (!lengths.TryAdd(audio.Name, seconds)) CLog.Error($"表[{Name}]中有相同键({audio.Name})");
    }
}
