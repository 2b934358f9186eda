using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace GameFramework;

/// <summary>
/// Reads and writes the framework's own JSON format, which the settings file (<see cref="UserDataPrefs"/>) and the reply of the time server
/// use.
/// </summary>
[KnownOutside]
public sealed class Json
{
    Json() { }

    public static Json Instance { get; } = new();

    /// <summary>Parses a JSON text to a tree of nodes. Returns null if the text is invalid.</summary>
    public static JsonData? ToObject(string text)
    {
        // Line breaks are removed, also inside strings, and with each the space that indents the next line.
        text = text.Replace("\r ", "").Replace("\n ", "").Replace("\r", "").Replace("\n", "");
        try { return new JsonHelper().GetJsonData(text); }
        catch (FormatException) { return null; }
        catch (OverflowException) { return null; }
    }

    public static T? ToObject<T>(string text) => ToObject(text) is { } root ? (T?)GetT(typeof(T), root) : default;

    public static string ToJson(JsonData node)
    {
        var output = new StringBuilder();
        WriteNode(output, node);
        return output.ToString();
    }

    static void WriteNode(StringBuilder output, JsonData? node)
    {
        switch (node?.Type)
        {
            case null:
                output.Append("null");
                break;
            case DataType.NUMBER:
                output.Append(node);
                break;
            case DataType.STRING:
                JsonText.WriteQuoted(output, node.ToString());
                break;
            case DataType.BOOL:
                output.Append(node.ToBool() ? "true" : "false");
                break;
            case DataType.ARRAY:
                output.Append('[');
                var items = node.GetList()!;
                for (var i = 0; i < items.Count; i++)
                {
                    if (i > 0) output.Append(',');
                    WriteNode(output, items[i]);
                }
                output.Append(']');
                break;
            case DataType.OBJECT:
                output.Append('{');
                var keys = node.GetKeys()!;
                for (var i = 0; i < keys.Count; i++)
                {
                    if (i > 0) output.Append(',');
                    JsonText.WriteQuoted(output, keys[i]);
                    output.Append(':');
                    WriteNode(output, node.Get(keys[i]));
                }
                output.Append('}');
                break;
        }
    }

    // Converting nodes to typed objects. Only public fields are set, by the names of the members

    /// <summary>Converts a node to an object of this type. Returns null if the node is null or can't be converted.</summary>
    public static object? GetT(Type type, JsonData? node) => node == null ? null : JsonTools.GetDataType(type) switch
    {
        DataType.OBJECT => GetObjT(type, node),
        DataType.ARRAY => type.IsArray ? ReadArray(type.GetElementType()!, node) : ReadList(type, node),
        DataType.BOOL => node.ToBool(),
        DataType.STRING => node.ToString(),
        DataType.NUMBER => ReadNumber(type, node.ToString()),
        DataType.DICTIONARY => ReadDictionary(type, node),
        _ => null,
    };

    public static object? GetObjT(Type type, JsonData node)
    {
        var fields = type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static);
        if (fields.Length == 0) return null;
        var result = Activator.CreateInstance(type);
        foreach (var field in fields)
        {
            if (field.IsStatic || node.Get(field.Name) is not { } child) continue;
            var kind = JsonTools.GetDataType(field.FieldType);
            if (kind == DataType.OTHER) continue;
            var value = GetT(field.FieldType, child);
            if (value != null || kind == DataType.OBJECT) field.SetValue(result, value);
        }
        return result;
    }

    static object ReadList(Type type, JsonData node)
    {
        var element = type.GetMethod("Find")!.ReturnType;
        var add = type.GetMethod("Add", [element])!;
        var list = Activator.CreateInstance(type)!;
        for (var i = 0; i < node.Count; i++)
            if (GetT(element, node.Get(i)) is { } item) add.Invoke(list, [item]);
        return list;
    }

    static Array ReadArray(Type element, JsonData node)
    {
        var array = Array.CreateInstance(element, node.Count);
        for (var i = 0; i < node.Count; i++)
            if (GetT(element, node.Get(i)) is { } item) array.SetValue(item, i);
        return array;
    }

    static object? ReadDictionary(Type type, JsonData node)
    {
        if (node.GetObjDict().Count == 0) return null;
        var (keyType, valueType) = (type.GetGenericArguments()[0], type.GetGenericArguments()[1]);
        var map = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var (key, child) in node.GetObjDict())
            if (GetT(valueType, child) is { } value) map.Add(ReadKey(keyType, key), value);
        return map;
    }

    static object ReadKey(Type type, object key) =>
        key.GetType() == type ? key
        : JsonTools.GetDataType(type) == DataType.NUMBER ? ReadNumber(type, JsonData.FormatValue(key))
        : JsonData.FormatValue(key);

    static object ReadNumber(Type type, string text)
    {
        var culture = CultureInfo.InvariantCulture;
        // The tree stores numbers as double, so large integers are converted from a text such as "1E+15".
        var whole = text.Contains('E') ? NumberStyles.Float : NumberStyles.Integer;
        if (type == typeof(int)) return int.Parse(text, whole, culture);
        if (type == typeof(long)) return long.Parse(text, whole, culture);
        var number = double.Parse(text, NumberStyles.Float, culture);
        if (type == typeof(float)) return (float)number;
        return number;
    }

    // Converting typed objects to text. Objects must not refer to each other in a circle

    public static string ToJson(object value)
    {
        if (value is JsonData node) return ToJson(node);
        var output = new StringBuilder();
        WriteValue(output, value);
        return output.ToString();
    }

    static void WriteValue(StringBuilder output, object? value)
    {
        switch (value == null ? DataType.OTHER : JsonTools.GetDataType(value.GetType()))
        {
            case DataType.NUMBER:
                output.Append(JsonData.FormatValue(value!));
                break;
            case DataType.STRING:
                JsonText.WriteQuoted(output, (string)value!);
                break;
            case DataType.BOOL:
                output.Append((bool)value! ? "true" : "false");
                break;
            case DataType.DICTIONARY:
                WriteDictionary(output, (IDictionary)value!);
                break;
            case DataType.ARRAY:
                WriteSequence(output, (IEnumerable)value!);
                break;
            case DataType.OBJECT:
                WriteFields(output, value!);
                break;
            default:
                output.Append("null");
                break;
        }
    }

    static void WriteFields(StringBuilder output, object value)
    {
        output.Append('{');
        var first = true;
        foreach (var field in value.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (!first) output.Append(',');
            first = false;
            output.Append('"').Append(field.Name).Append("\":");
            WriteValue(output, field.GetValue(value));
        }
        output.Append('}');
    }

    static void WriteSequence(StringBuilder output, IEnumerable items)
    {
        output.Append('[');
        var first = true;
        foreach (var item in items)
        {
            if (!first) output.Append(',');
            first = false;
            WriteValue(output, item);
        }
        output.Append(']');
    }

    static void WriteDictionary(StringBuilder output, IDictionary map)
    {
        output.Append('{');
        var first = true;
        foreach (DictionaryEntry entry in map)
        {
            if (entry.Value == null) continue;
            if (!first) output.Append(',');
            first = false;
            WriteValue(output, entry.Key);
            output.Append(':');
            WriteValue(output, entry.Value);
        }
        output.Append('}');
    }
}
