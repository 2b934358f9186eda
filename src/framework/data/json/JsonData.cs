using System.Globalization;

namespace GameFramework;

/// <summary>
/// A node of a JSON tree. The children of an object are found by their names, those of an array by their indices. A number,
/// string or bool has a value instead of children.
/// </summary>
public sealed class JsonData
{
    readonly Dictionary<object, JsonData?> entryMap = [];
    readonly List<string> keyList = [];
    readonly HashSet<string> listedKeys = [];
    string dataType = "";
    int itemCount;
    object? rawValue;

    /// <summary>The node's type: a constant of <see cref="DataType"/>, or an empty text if it wasn't set.</summary>
    public string Type => dataType;
    /// <summary>The number of elements of an array. 0 for all other types.</summary>
    public int Count => itemCount;

    /// <summary>
    /// The child with this name or index, or null. A new child that is set here isn't added to <see cref="GetKeys"/>, so it is missing in the
    /// written JSON: use SetValue to add it there, too.
    /// </summary>
    public JsonData? this[object key]
    {
        get => entryMap.GetValueOrDefault(key);
        set => entryMap[key] = value;
    }

    public JsonData? Get(object key) => entryMap.GetValueOrDefault(key);

    /// <summary>Returns the names of an object's members, in the order in which they were added. Returns null for all other types.</summary>
    public List<string>? GetKeys() => dataType == DataType.OBJECT ? keyList : null;
    [KnownOutside] public Dictionary<object, JsonData?> GetObjDict() => entryMap;

    public void SetType(string type) => dataType = type;

    public void SetValue(object key, JsonData? child)
    {
        entryMap[key] = child;
        var text = FormatValue(key);
        if (listedKeys.Add(text)) keyList.Add(text);
    }

    public void SetValue(List<JsonData?>? items)
    {
        dataType = DataType.ARRAY;
        itemCount = items?.Count ?? 0;
        for (var i = 0; i < itemCount; i++) SetValue(i, items![i]);
    }

    [KnownOutside] public void SetValue(JsonData?[]? items) => SetValue(items?.ToList());

    public void SetValue(object value)
    {
        dataType = JsonTools.GetDataType(value.GetType());
        rawValue = value;
    }

    public List<JsonData?>? GetList()
    {
        if (dataType != DataType.ARRAY) return null;
        var list = new List<JsonData?>();
        if (rawValue is Array array)
        {
            foreach (var item in array)
            {
                var node = new JsonData();
                if (item != null) node.SetValue(item);
                list.Add(node);
            }
            return list;
        }
        for (var i = 0; i < itemCount; i++)
            if (entryMap.TryGetValue(i, out var child)) list.Add(child);
        return list;
    }

    public override string ToString() => rawValue == null ? "" : FormatValue(rawValue);
    [KnownOutside] public int ToInt() => rawValue == null ? 0 : int.Parse(ToString(), CultureInfo.InvariantCulture);
    [KnownOutside] public float ToFloat() => rawValue == null ? 0 : float.Parse(ToString(), CultureInfo.InvariantCulture);
    public bool ToBool() => ToString().Equals("true", StringComparison.OrdinalIgnoreCase);

    [KnownOutside] public object? ToValue() => dataType switch
    {
        DataType.ARRAY => GetList(),
        DataType.BOOL => ToBool(),
        DataType.NUMBER => ToFloat(),
        _ => ToString(),
    };

    internal static string FormatValue(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
