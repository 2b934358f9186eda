using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// Describes a type of component with its attributes, including those of its base classes. Base classes can be registered before or
/// after it.
/// </summary>
public abstract class ComponentType(string name, Type type)
{
    readonly Dictionary<string, ComponentProperty> own = [];
    Dictionary<string, ComponentProperty> all = [];
    int version = -1;

    /// <summary>Name of the component in templates, in lower case with dashes: "press-scale".</summary>
    public string Name { get; } = name;
    public Type Type { get; } = type;

    public IReadOnlyDictionary<string, ComponentProperty> Attributes
    {
        get
        {
            // The packer reads this property on several threads, so the version must be set only after the dictionary is complete.
            var now = ComponentTypes.Version;
            if (Volatile.Read(ref version) == now) return all;
            var found = CollectAttributes();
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

    Dictionary<string, ComponentProperty> CollectAttributes()
    {
        var found = new Dictionary<string, ComponentProperty>(own);
        for (var type = Type.BaseType; type != null; type = type.BaseType)
            if (ComponentTypes.TryGet(type, out var above))
                foreach (var attribute in above.own.Values) found.TryAdd(attribute.Name, attribute);
        return found;
    }

    internal bool TryGetAttribute(string attribute, [NotNullWhen(true)] out ComponentProperty? found) => Attributes.TryGetValue(attribute, out found);
}

public sealed class ComponentType<T>(string name, Func<T>? create) : ComponentType(name, typeof(T)) where T : Component
{
    internal override Component Create() => create?.Invoke() ?? throw new InvalidOperationException($"{Name} is a base class and can't be created itself.");

    /// <summary>
    /// Adds an attribute. Its type <typeparamref name="V"/> determines how templates write the value: numbers, texts, booleans,
    /// enums, vectors ("1 2 3"), colours, assets (by name, checked by the packer), objects and components (by path) and arrays of
    /// these.
    /// </summary>
    public ComponentType<T> With<V>(string name, Func<T, V> get, Action<T, V> set)
    {
        Add(new ComponentProperty<T, V>(name, get, set));
        return this;
    }

    /// <summary>Adds a text attribute that contains the key of a table's row. The packer checks that the row exists.</summary>
    public ComponentType<T> WithRow(string name, string table, Func<T, string> get, Action<T, string> set)
    {
        Add(new ComponentProperty<T, string>(name, get, set) { Table = table });
        return this;
    }
}
