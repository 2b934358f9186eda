namespace GameFramework;

/// <summary>Base of the rows of JSON tables. A row's fields must have the same names as the members in the JSON file.</summary>
public abstract class BaseConfig : ITableRow
{
    /// <summary>The row's key in its table. Rows must be looked up with a value of the same type: the text "1" doesn't find the number 1.</summary>
    public virtual object UniqueID => throw new NotImplementedException($"{GetType().Name} has no key.");

    /// <summary>An array of integers inside a row. Tables store a list of lists as a list of these objects.</summary>
    public class ListArrayInt
    {
        public int[] datas = [];
    }

    [KnownOutside("For tables of other games, which have columns of this type.")]
    public class ListArrayString
    {
        public string[] datas = [];
    }
}

/// <summary>A table whose JSON is an object that contains the rows as its member "Datas".</summary>
public class UnSerialization<T>
{
    public List<T>? Datas;

    [KnownOutside] public void Add(T row) => (Datas ??= []).Add(row);
}
