/*
 * Turns an object into JSON text by recursion. ToJson creates one StringBuilder that all steps
 * append to, WriteValue picks the form from the value's runtime type, and the methods for fields,
 * sequences and dictionaries call it again for each child. No visited objects are remembered, so a
 * cycle would never end.
 */
using System.Collections;
using System.Reflection;
using System.Text;

namespace GameFramework;

// From typed objects to text. The objects must form a tree.
public sealed partial class Json
{
    public static string ToJson(object value)
    {
        if (value is JsonData node) return ToJson(node);
        var output = new StringBuilder();
        WriteValue(output, value);
        return output.ToString();
    }

    static void WriteValue(StringBuilder output, object? value)
    {
        // Null has no runtime type to ask for, so it is mapped to OTHER and ends in the default
        // branch as null.
        switch (value == null ? DataType.OTHER : JsonTools.GetDataType(value.GetType()))
        {
            case DataType.NUMBER:
                output.Append(JsonData.TextOf(value!));
                break;
            case DataType.STRING:
                JsonText.Write(output, (string)value!);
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
        // Properties and static fields are left out. A null field is kept: a = 1 and b = null give
        // {"a":1,"b":null}.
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
            // Null items are written too, so later ones keep their index, as in [1,null,3].
            WriteValue(output, item);
        }
        output.Append(']');
    }

    static void WriteDictionary(StringBuilder output, IDictionary map)
    {
        output.Append('{');
        var first = true;
        // Enumerating through IDictionary yields DictionaryEntry whatever the key and value types
        // are.
        foreach (DictionaryEntry entry in map)
        {
            // Skipping before the comma is written keeps the separators right: if "a" is null and
            // "b" is 2, the result is {"b":2}.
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
