using System.Reflection;
using System.Text;

namespace KVNSDK;

/// <summary>Writes flat JSON objects member by member. Empty values are omitted.</summary>
static class EventJson
{
    static readonly Dictionary<Type, PropertyInfo[]> properties = [];

    /// <summary>Returns the properties in the order of their declaration, those of base classes last. Reflection alone guarantees no order.</summary>
    public static PropertyInfo[] GetOrderedPropertyInfos(Type type) => properties.TryGetValue(type, out var known) ? known : properties[type] =
        [.. type.GetProperties().OrderBy(property => property.DeclaringType != type).ThenBy(property => property.MetadataToken)];

    /// <summary>Appends a member, and the opening brace before the first one. The caller closes the object.</summary>
    public static void AppendMember(StringBuilder output, string name, string? value, bool isQuoted)
    {
        if (string.IsNullOrEmpty(value)) return;
        output.Append(output.Length == 0 ? '{' : ',').Append('"').Append(name).Append("\":");
        if (isQuoted) AppendString(output, value);
        else output.Append(value);
    }

    static void AppendString(StringBuilder output, string text)
    {
        output.Append('"');
        foreach (var c in text)
            if (c < ' ') output.Append("\\u").Append(((int)c).ToString("x4"));
            else output.Append(c is '"' or '\\' ? "\\" : "").Append(c);
        output.Append('"');
    }
}
