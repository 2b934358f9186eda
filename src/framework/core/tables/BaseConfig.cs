namespace GameFramework;

/// <summary>A row of a table. Its fields are called like the members of the table's JSON.</summary>
public abstract class BaseConfig : ITableRow
{
    /// <summary>The row's key; whoever looks a row up uses the same type.</summary>
    public virtual object UniqueID => throw new NotImplementedException($"{GetType().Name} has no key.");

    /// <summary>A list inside a row is a list of these.</summary>
    public class ListArrayInt
    {
        public int[] datas = [];
    }

    [KnownOutside("Tables of other games have columns of this kind.")]
    public class ListArrayString
    {
        public string[] datas = [];
    }
}

/// <summary>A table whose rows stand in an object.</summary>
public class UnSerialization<T>
{
    public List<T>? Datas;

    [KnownOutside] public void Add(T row) => (Datas ??= []).Add(row);
}
