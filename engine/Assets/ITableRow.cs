namespace Engine;

/// <summary>A row of a table. The packer checks a table by the class that is called like its file.</summary>
public interface ITableRow
{
    /// <summary>The row's key.</summary>
    object UniqueID { get; }
}

/// <summary>The table of a row class that is called otherwise.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class TableAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    public static string Of(Type row) => row.GetCustomAttributes(typeof(TableAttribute), false) is [TableAttribute told] ? told.Name : row.Name;
}
