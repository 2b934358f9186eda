/*
 * Converts text to a tree through JsonHelper, a tree to text through WriteNode, and typed objects
 * to text through WriteValue. Both writers pass one StringBuilder down their recursion, so a call
 * for a child appends just that value, and the caller adds the commas, colons and brackets around
 * it. The text written for dictionaries can contain names without quotes, which JsonHelper accepts
 * but a strict JSON parser doesn't.
 */
using System.Collections;
using System.Reflection;
using System.Text;

namespace GameFramework;

/// <summary>
/// Reads and writes the framework's own JSON format, which only the settings file (<see cref="UserDataPrefs"/>) still has. Everything else uses
/// <see cref="PlainJson"/>.
/// </summary>
public sealed partial class Json
{
    /// <summary>
    /// Private, so other classes can't create an object and only get the one in Instance.
    /// </summary>
    Json() { }

    /// <summary>Parses a JSON text to a tree of nodes. Returns null if the text is invalid.</summary>
    public static JsonData? ToObject(string text)
    {
        // Line breaks are removed, also inside strings, and with each the space that indents the next line.
        text = text.Replace("\r ", "").Replace("\n ", "").Replace("\r", "").Replace("\n", "");
        // A JsonHelper holds the position in its text, so each call creates one. The text {"a":
        // ends before a value, throws a FormatException and gives null here, whereas {"a":1 still
        // gives a tree, because a missing closing bracket is tolerated.
        try { return new JsonHelper().GetJsonData(text); }
        catch (FormatException) { return null; }
        catch (OverflowException) { return null; }
    }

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
                // Append calls the node's ToString, which uses the invariant culture, so 1.5 keeps
                // its point in every system language.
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
                // GetList also wraps the items of a raw array in nodes, so an array is written
                // alike whichever way the node stores it.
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

    // Converting typed objects to text. Objects must not refer to each other in a circle

    public static string ToJson(object value)
    {
        // Overloads are chosen by the declared type, so a node in a variable of type object
        // arrives here and is passed on to the tree writer.
        if (value is JsonData node) return ToJson(node);
        var output = new StringBuilder();
        WriteValue(output, value);
        return output.ToString();
    }

    static void WriteValue(StringBuilder output, object? value)
    {
        // Null has no type to look up. It is treated as OTHER and ends in the default branch,
        // which writes null.
        switch (value == null ? DataType.OTHER : JsonTools.GetDataType(value.GetType()))
        {
            case DataType.NUMBER:
                output.Append(JsonData.FormatValue(value!));
                break;
            case DataType.STRING:
                JsonText.WriteQuoted(output, (string)value!);
                break;
            case DataType.BOOL:
                // Written by hand because the text of a .NET bool starts with a capital letter.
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
        // Takes public fields, also inherited ones, but no properties. A null field is written as
        // null, and GetObjT then keeps the constructor's value when it reads the text.
        foreach (var field in value.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (!first) output.Append(',');
            first = false;
            // A C# field name can't contain quotes, backslashes or line breaks, so it needs no
            // escaping.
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
            // A null item is written as null, but JsonHelper leaves nulls out of arrays:
            // [1,null,2] is read as two items.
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
            // Must come before the comma is written, or a skipped entry would leave a comma
            // without a member.
            if (entry.Value == null) continue;
            if (!first) output.Append(',');
            first = false;
            // A string key gets quotes, but a number doesn't: an int key 5 is written as {5:"x"}.
            // JsonHelper reads the name up to the colon, and ReadKey turns it into an int again.
            WriteValue(output, entry.Key);
            output.Append(':');
            WriteValue(output, entry.Value);
        }
        output.Append('}');
    }
}
