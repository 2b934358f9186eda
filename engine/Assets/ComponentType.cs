using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// One kind of component. It has the attributes of its base classes too, in whatever order they are told.
/// </summary>
public abstract class ComponentType(string name, Type type)
{
    readonly Dictionary<string, ComponentProperty> own = [];
    Dictionary<string, ComponentProperty> all = [];
    int version = -1;

    /// <summary>The name in templates: lower case with dashes, such as "press-scale".</summary>
    public string Name { get; } = name;
    public Type Type { get; } = type;

    public IReadOnlyDictionary<string, ComponentProperty> Attributes
    {
        get
        {
            // The packer asks from many threads: the version may only tell of a finished table.
            var now = ComponentTypes.Version;
            if (Volatile.Read(ref version) == now) return all;
            var found = Collect();
            all = found;
            Volatile.Write(ref version, now);
            return found;
        }
    }

    internal abstract Component Create();

    protected void Add(ComponentProperty attribute)
    {
        own[attribute.Name] = attribute;
        version = -1;
    }

    Dictionary<string, ComponentProperty> Collect()
    {
        var found = new Dictionary<string, ComponentProperty>(own);
        for (var type = Type.BaseType; type != null; type = type.BaseType)
            if (ComponentTypes.TryGet(type, out var above))
                foreach (var attribute in above.own.Values) found.TryAdd(attribute.Name, attribute);
        return found;
    }

    internal bool TryGet(string attribute, [NotNullWhen(true)] out ComponentProperty? found) => Attributes.TryGetValue(attribute, out found);
}

public sealed class ComponentType<T>(string name, Func<T>? create) : ComponentType(name, typeof(T)) where T : Component
{
    internal override Component Create() => create?.Invoke() ?? throw new InvalidOperationException($"{Name} is only a base of other components.");

    /// <summary>
    /// An attribute. V says how its text is read: numbers, texts, booleans, enums, vectors ("1 2 3"),
    /// colours, assets (by name, checked by the packer), objects and components (by path) and arrays of these.
    /// </summary>
    public ComponentType<T> With<V>(string name, Func<T, V> get, Action<T, V> set)
    {
        Add(new ComponentProperty<T, V>(name, get, set));
        return this;
    }

    /// <summary>A text that names a row of a table; the packer looks whether it is there.</summary>
    public ComponentType<T> WithRow(string name, string table, Func<T, string> get, Action<T, string> set)
    {
        Add(new ComponentProperty<T, string>(name, get, set) { Table = table });
        return this;
    }
}
