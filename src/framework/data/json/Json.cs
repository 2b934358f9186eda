using System.Text;

namespace GameFramework;

/// <summary>The framework's compact JSON, for the user data file and the time service's reply.</summary>
public sealed partial class Json
{
    Json() { }

    public static Json Instance { get; } = new();

    /// <summary>The tree of a text, or none when it can't be read.</summary>
    public static JsonData? ToObject(string text)
    {
        // A line break inside a quoted text goes together with the blank that indents the next line.
        text = text.Replace("\r ", "").Replace("\n ", "").Replace("\r", "").Replace("\n", "");
        try { return new JsonHelper().GetJsonData(text); }
        catch (FormatException) { return null; }
        catch (OverflowException) { return null; }
    }

    public static T? ToObject<T>(string text) => ToObject(text) is { } root ? (T?)GetT(typeof(T), root) : default;

    public static string ToJson(JsonData node)
    {
        var output = new StringBuilder();
        Write(output, node);
        return output.ToString();
    }

    static void Write(StringBuilder output, JsonData? node)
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
                JsonText.Write(output, node.ToString());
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
                    Write(output, items[i]);
                }
                output.Append(']');
                break;
            case DataType.OBJECT:
                output.Append('{');
                var keys = node.GetKeys()!;
                for (var i = 0; i < keys.Count; i++)
                {
                    if (i > 0) output.Append(',');
                    JsonText.Write(output, keys[i]);
                    output.Append(':');
                    Write(output, node.Get(keys[i]));
                }
                output.Append('}');
                break;
        }
    }
}
