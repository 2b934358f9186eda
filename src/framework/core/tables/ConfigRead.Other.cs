/*
 * Reads two tables that aren't plain lists of rows: one is split as text at "^", the other maps
 * sound names to seconds. Bad or duplicate entries are logged and skipped, so the rest of the
 * table still loads.
 */
using System.Globalization;

namespace GameFramework;

// Tables of other forms.
public static partial class ConfigRead
{
    /// <summary>The rows as texts, each ended by "^", by what stands between their first colon and comma.</summary>
    public static Dictionary<object, string>? readConfigB<T>() where T : BaseConfig
    {
        startedReadCount++;
        // The finally block counts the read as finished even if it returns null or throws.
        try { return LoadText(typeof(T).Name) is { } text ? SplitRows(typeof(T).Name, text) : null; }
        finally { finishedReadCount++; }
    }

    static Dictionary<object, string> SplitRows(string name, string text)
    {
        var table = new Dictionary<object, string>();
        // The range drops what follows the last "^", so a row without this end mark is ignored.
        foreach (var row in text.Split('^')[..^1])
        {
            if (row.Length == 0) continue;
            var start = row.IndexOf(':') + 1;
            var end = row.IndexOf(',');
            // For id:"7",x start is 3 and end is 6, so the key is the text 7, not a number.
            // Without a colon start is 0, and the key stays empty.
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
