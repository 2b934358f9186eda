using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// The fixed table of the components that templates may name, and of their attributes. It serves three
/// ends: templates are built by it, the packer checks by it, and copies of living objects are made by it.
/// Every assembly with components fills its part in a <see cref="IComponentList"/>.
/// </summary>
public static partial class ComponentTypes
{
    static readonly Dictionary<string, ComponentType> byName = [];
    static readonly Dictionary<Type, ComponentType> byType = [];

    public static ComponentType<T> Add<T>(string name) where T : Component, new()
    {
        var type = new ComponentType<T>(name);
        byName[name] = type;
        byType[typeof(T)] = type;
        return type;
    }

    public static bool TryGet(string name, [NotNullWhen(true)] out ComponentType? type) => byName.TryGetValue(name, out type);
    public static bool TryGet(Type type, [NotNullWhen(true)] out ComponentType? found) => byType.TryGetValue(type, out found);
}

/// <summary>Tells the components of one assembly: public, with a constructor without arguments.</summary>
public interface IComponentList
{
    void AddAll();
}

public abstract class ComponentType(string name)
{
    readonly Dictionary<string, ComponentAttribute> attributes = [];

    /// <summary>The name in templates: lower case with dashes, such as "press-scale".</summary>
    public string Name { get; } = name;
    public IReadOnlyDictionary<string, ComponentAttribute> Attributes => attributes;
    public abstract Component Create();

    protected void Add(ComponentAttribute attribute) => attributes[attribute.Name] = attribute;
}

public sealed class ComponentType<T>(string name) : ComponentType(name) where T : Component, new()
{
    public override Component Create() => new T();

    /// <summary>
    /// An attribute. V says how its text is read: numbers, texts, booleans, enums, vectors ("1 2 3"),
    /// colours, assets (by name, checked by the packer), objects (by path) and arrays of these.
    /// </summary>
    public ComponentType<T> With<V>(string name, Func<T, V> get, Action<T, V> set)
    {
        Add(new ComponentAttribute<T, V>(name, get, set));
        return this;
    }

    /// <summary>Takes over the attributes of a base class that was added before.</summary>
    public ComponentType<T> Like<B>() where B : Component
    {
        if (!ComponentTypes.TryGet(typeof(B), out var type)) throw new InvalidOperationException($"{typeof(B).Name} must be added first.");
        foreach (var attribute in type.Attributes.Values) Add(attribute);
        return this;
    }
}

public abstract class ComponentAttribute(string name, Type valueType)
{
    public string Name { get; } = name;
    public Type ValueType { get; } = valueType;
    public abstract object? Get(Component component);
    public abstract void Set(Component component, object? value);
}

public sealed class ComponentAttribute<T, V>(string name, Func<T, V> get, Action<T, V> set) : ComponentAttribute(name, typeof(V)) where T : Component
{
    public override object? Get(Component component) => get((T)component);
    public override void Set(Component component, object? value) => set((T)component, (V)value!);
}
