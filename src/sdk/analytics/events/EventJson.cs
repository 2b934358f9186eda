using System.Reflection;
using System.Text;

namespace KVNSDK;

/// <summary>Flat JSON objects, written member by member. Empty values are left out.</summary>
static class EventJson
{
    static readonly Dictionary<Type, PropertyInfo[]> properties = [];

    /// <summary>A class's own before those of its base, each as declared: reflection alone promises no order.</summary>
    public static PropertyInfo[] PropertiesOf(Type type) => properties.TryGetValue(type, out var known) ? known : properties[type] =
        [.. type.GetProperties().OrderBy(property => property.DeclaringType != type).ThenBy(property => property.MetadataToken)];

    /// <summary>Opens the object with its first member.</summary>
    public static void Append(StringBuilder output, string name, string? value, bool isQuoted)
    {
        if (string.IsNullOrEmpty(value)) return;
        output.Append(output.Length == 0 ? '{' : ',').Append('"').Append(name).Append("\":");
        if (isQuoted) AppendText(output, value);
        else output.Append(value);
    }

    static void AppendText(StringBuilder output, string text)
    {
        output.Append('"');
        foreach (var c in text)
            if (c < ' ') output.Append("\\u").Append(((int)c).ToString("x4"));
            else output.Append(c is '"' or '\\' ? "\\" : "").Append(c);
        output.Append('"');
    }
}
