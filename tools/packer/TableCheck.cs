/*
 * Compares the JSON rows of one table with the serializer's description of their classes, and
 * collects problems with file and line instead of stopping at the first. CheckRows is the entry.
 * The two CheckValue overloads call each other to descend through records, lists and plain values,
 * and check the names in columns on the way. Rows that fit are then converted to their classes, so
 * that names calculated by properties can be checked too. Both kinds of names end in
 * CheckReference, which looks them up in the asset index.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using GameFramework;

namespace Packer;

/// <summary>Checks whether a table's columns and values match the classes of its rows, and whether all assets and rows that it refers to exist.</summary>
sealed class TableCheck(Table table, AssetIndex index, Problems problems)
{
    /// <summary>
    /// DeclaredOnly, because CheckCalculatedReferences climbs the base classes itself. Otherwise
    /// inherited properties would be checked once per level.
    /// </summary>
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// GetTypeInfo needs a resolver, which the serializer would otherwise fill in on its first use.
    /// From here on, the options can't be changed.
    /// </summary>
    static TableCheck() => PlainJson.Options.MakeReadOnly(populateMissingResolver: true);

    public void CheckRows()
    {
        // Holds the first row of each key, so later duplicates are reported with the place of that
        // first row.
        var keys = new Dictionary<string, JsonCell>();
        foreach (var row in table.ReadRows())
        {
            // The order matters: CheckCalculatedReferences converts the row without catching
            // JsonException, so the row must have passed CheckValue. Without row classes, just the
            // keys are checked.
            if (table.Classes.Count > 0 && CheckValue(row, table.Classes))
                foreach (var type in table.Classes) CheckCalculatedReferences(row, type);
            if (table.GetKey(row) is { } key && !keys.TryAdd(key, row))
                ReportError(row, $"The table '{table.Name}' already has a row '{key}' in {Path.GetFileName(keys[key].File)}({keys[key].Line}).");
        }
    }

    void ReportError(JsonCell at, string message) => problems.Add(at.File, at.Line, message);

    /// <summary>
    /// Returns whether all members of a record are valid. At least one class must have the column, and the value must match all classes that have it.
    /// </summary>
    bool CheckValue(JsonCell record, IReadOnlyList<Type> classes)
    {
        var fits = true;
        foreach (var (name, value) in record.Members)
        {
            // Properties without a setter are left out, because a column can't fill them. Names
            // must match exactly, including case.
            var columns = classes.Select(type => GetTypeInfo(type).Properties.FirstOrDefault(p => p.Name == name && p.Set != null)).OfType<JsonPropertyInfo>()
                .ToArray();
            if (columns.Length == 0) ReportError(value, $"{classes[0].Name} has no '{name}'.");
            // Goes on after an unknown column, so that one run reports the other members too.
            fits &= columns.Length > 0;
            // References are checked once the value has the right type, so a wrong value isn't
            // also reported as a missing name.
            foreach (var column in columns)
                if (!CheckValue(value, column.PropertyType, name)) fits = false;
                else if (GetNamesAttribute(column.AttributeProvider) is { } names) CheckReferences(value, names);
        }
        return fits;
    }

    /// <summary>
    /// Descends as long as JSON and type have the same shape, so an error points to the innermost
    /// wrong value, not to the whole row.
    /// </summary>
    bool CheckValue(JsonCell value, Type type, string column)
    {
        var info = GetTypeInfo(type);
        if (value.Kind == JsonTokenType.StartObject && info.Kind == JsonTypeInfoKind.Object) return CheckValue(value, [type]);
        // Count visits every item, so each wrong one is reported; All would stop at the first. An
        // empty list fits.
        if (value.Kind == JsonTokenType.StartArray && info is { Kind: JsonTypeInfoKind.Enumerable, ElementType: { } element })
            return value.Items.Count(item => !CheckValue(item, element, column)) == 0;
        try
        {
            // The result isn't needed, just whether the conversion fails. Values whose shape
            // differs from the type, such as a text for a list, also end here.
            JsonSerializer.Deserialize(value.Json, type, PlainJson.Options);
            return true;
        }
        catch (JsonException)
        {
            ReportError(value, $"'{column}' must be {DescribeType(info)}, not {value.Json}.");
            return false;
        }
    }

    static JsonTypeInfo GetTypeInfo(Type type) => PlainJson.Options.GetTypeInfo(type);

    /// <summary>
    /// Nullable types are unwrapped first, because the type code of float? is Object and would be
    /// described as a whole number. Enums have the code of their underlying integer.
    /// </summary>
    static string DescribeType(JsonTypeInfo info) => info.Kind switch
    {
        JsonTypeInfoKind.Enumerable => "a list",
        JsonTypeInfoKind.Object or JsonTypeInfoKind.Dictionary => "an object",
        _ => Type.GetTypeCode(Nullable.GetUnderlyingType(info.Type) ?? info.Type) switch
        {
            TypeCode.String => "a text",
            TypeCode.Boolean => "true or false",
            TypeCode.Single or TypeCode.Double => "a number",
            _ => "a whole number",
        },
    };

    static NamesAttribute? GetNamesAttribute(ICustomAttributeProvider? member) =>
        member?.GetCustomAttributes(typeof(NamesAttribute), true) is [NamesAttribute names] ? names : null;

    /// <summary>
    /// Items of a list, however deeply nested, share the attribute of their column. Values such as
    /// true or null aren't names and are skipped.
    /// </summary>
    void CheckReferences(JsonCell value, NamesAttribute names)
    {
        foreach (var item in value.Items) CheckReferences(item, names);
        if (value.Kind is JsonTokenType.String or JsonTokenType.Number) CheckReference(value, value.Text, names);
    }

    /// <summary>Checks names that are calculated from several columns by read-only properties of the row's class.</summary>
    void CheckCalculatedReferences(JsonCell row, Type type)
    {
        var record = JsonSerializer.Deserialize(row.Json, type, PlainJson.Options);
        for (var at = type; at != null; at = at.BaseType)
            foreach (var property in at.GetProperties(Own))
                if (!property.CanWrite && GetNamesAttribute(property) is { } names)
                    try
                    {
                        // A null result becomes an empty name, which CheckReference skips.
                        var value = property.GetValue(record);
                        foreach (var name in value is IEnumerable several and not string ? several : new[] { value }) CheckReference(row, $"{name}", names);
                    }
                    catch (Exception failure) when (failure is TargetInvocationException or FormatException or IndexOutOfRangeException)
                    {
                        // Reflection wraps an exception of the getter, so the inner one has the
                        // useful message. A lazy sequence fails during the loop instead, and its
                        // exception arrives unwrapped.
                        ReportError(row, $"{property.Name}: {(failure.InnerException ?? failure).Message}");
                    }
    }

    void CheckReference(JsonCell at, string name, NamesAttribute names)
    {
        // An empty name and numbers up to zero, such as "0" or "-1", mean that nothing is referred
        // to.
        if (name.Length == 0 || double.TryParse(name, CultureInfo.InvariantCulture, out var number) && number <= 0) return;
        if (!typeof(Asset).IsAssignableFrom(names.Target))
        {
            // A target that isn't an asset is the row class of another table, and the name is a
            // key there.
            var other = TableAttribute.GetTableName(names.Target);
            if (!index.HasTableRow(other, name)) ReportError(at, $"The table '{other}' has no '{name}'.");
            return;
        }
        // Remove the extension, because code requests some assets with an extension for their type, such as ".mat".
        var ending = Path.GetExtension(name).ToLowerInvariant();
        // Endings that no content folder knows stay, because a dot can be part of a name.
        if (ending.Length > 0 && ContentFolder.All.Any(folder => folder.Suffix == ending || folder.Endings.Contains(ending))) name = name[..^ending.Length];
        index.Find(names.Target, names.Folder + name, message => ReportError(at, message));
    }
}
