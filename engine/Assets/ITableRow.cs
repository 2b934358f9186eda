namespace Engine;

/// <summary>A row of a table. The packer checks each table with the row class that has the name of the table's file.</summary>
public interface ITableRow
{
    /// <summary>The key that identifies the row in its table.</summary>
    object UniqueID { get; }
}

/// <summary>Names the table of a row class if the class itself has a different name.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class TableAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    public static string GetTableName(Type row) =>
        row.GetCustomAttributes(typeof(TableAttribute), false) is [TableAttribute attribute] ? attribute.Name : row.Name;
}
