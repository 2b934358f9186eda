/*
 * Builds typed objects from a JsonData tree by reflection. GetT chooses a reader by the requested
 * type, not by the node's own type, so a quoted "7" can fill an int. The readers call GetT again
 * for their fields, items and entries, and the recursion follows the tree. Null stands for a child
 * without a usable value. A number that can't be parsed throws, and nothing here catches that.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;

namespace GameFramework;

// Members that only other games need.
public sealed partial class Json
{
    [KnownOutside] public static Json Instance { get; } = new();

    /// <summary>
    /// An invalid text gives the default value, but a valid text with a value that doesn't fit T
    /// can still throw while it is converted.
    /// </summary>
    [KnownOutside] public static T? ToObject<T>(string text) => ToObject(text) is { } root ? (T?)GetT(typeof(T), root) : default;

    /// <summary>Converts a node to an object of this type. Returns null if the node is null or can't be converted.</summary>
    [KnownOutside] public static object? GetT(Type type, JsonData? node) => node == null ? null : JsonTools.GetDataType(type) switch
    {
        DataType.OBJECT => GetObjT(type, node),
        DataType.ARRAY => type.IsArray ? ReadArray(type.GetElementType()!, node) : ReadList(type, node),
        DataType.BOOL => node.ToBool(),
        DataType.STRING => node.ToString(),
        DataType.NUMBER => ReadNumber(type, node.ToString()),
        DataType.DICTIONARY => ReadDictionary(type, node),
        _ => null,
    };

    [KnownOutside] public static object? GetObjT(Type type, JsonData node)
    {
        var fields = type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static);
        if (fields.Length == 0) return null;
        // A struct is boxed here, and SetValue below fills this box, so structs work like classes.
        var result = Activator.CreateInstance(type);
        foreach (var field in fields)
        {
            // If the child is missing or null, the field keeps the value that the constructor gave
            // it.
            if (field.IsStatic || node.Get(field.Name) is not { } child) continue;
            var kind = JsonTools.GetDataType(field.FieldType);
            if (kind == DataType.OTHER) continue;
            var value = GetT(field.FieldType, child);
            // An empty {} for a dictionary field converts to null and leaves the field as it is.
            // Only fields of kind OBJECT are set to null.
            if (value != null || kind == DataType.OBJECT) field.SetValue(result, value);
        }
        return result;
    }

    static object ReadList(Type type, JsonData node)
    {
        // The return type of Find is the item type. This also works for a class derived from a
        // list that has no type arguments itself.
        var element = type.GetMethod("Find")!.ReturnType;
        var add = type.GetMethod("Add", [element])!;
        var list = Activator.CreateInstance(type)!;
        for (var i = 0; i < node.Count; i++)
            if (GetT(element, node.Get(i)) is { } item) add.Invoke(list, [item]);
        return list;
    }

    /// <summary>
    /// Keeps the positions of items, unlike ReadList, which drops those that convert to null. Read
    /// as dictionaries, [{},{"a":1}] gives an array of two with null first, but a list of one.
    /// </summary>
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

    /// <summary>
    /// The parser stores names as strings, so for an int key the name "5" is parsed to 5.
    /// </summary>
    static object ReadKey(Type type, object key) =>
        key.GetType() == type ? key
        : JsonTools.GetDataType(type) == DataType.NUMBER ? ReadNumber(type, JsonData.FormatValue(key))
        : JsonData.FormatValue(key);

    static object ReadNumber(Type type, string text)
    {
        var culture = CultureInfo.InvariantCulture;
        // The tree stores numbers as double, so large integers are converted from a text such as "1E+15".
        var whole = text.Contains('E') ? NumberStyles.Float : NumberStyles.Integer;
        // Text with a fraction, such as "12.5", throws a FormatException here instead of being
        // rounded.
        if (type == typeof(int)) return int.Parse(text, whole, culture);
        if (type == typeof(long)) return long.Parse(text, whole, culture);
        var number = double.Parse(text, NumberStyles.Float, culture);
        if (type == typeof(float)) return (float)number;
        return number;
    }
}
