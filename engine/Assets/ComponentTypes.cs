using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// The fixed table of the components that templates may name, and of their attributes. It serves three
/// ends: templates are built by it, the packer checks by it, and copies of living objects are made by it.
/// Every assembly with components fills its part in a <see cref="IComponentList"/>.
/// </summary>
public static class ComponentTypes
{
    static readonly Dictionary<string, ComponentType> byName = [];
    static readonly Dictionary<Type, ComponentType> byType = [];

    static ComponentTypes() => new EngineComponents().AddAll();

    internal static int Version { get; private set; }

    /// <summary>A class that derives from the one of that name takes its place.</summary>
    public static ComponentType<T> Add<T>(string name) where T : Component, new()
    {
        if (byName.TryGetValue(name, out var other) && !other.Type.IsAssignableFrom(typeof(T)))
            throw new InvalidOperationException($"Both {other.Type.Name} and {typeof(T).Name} want to be called '{name}'.");
        var type = new ComponentType<T>(name, static () => new T());
        byName[name] = type;
        return Keep(type);
    }

    /// <summary>A class without a name of its own in templates; all that derive from it have its attributes.</summary>
    public static ComponentType<T> AddBase<T>() where T : Component => Keep(new ComponentType<T>(typeof(T).Name, null));

    static ComponentType<T> Keep<T>(ComponentType<T> type) where T : Component
    {
        byType[typeof(T)] = type;
        Version++;
        return type;
    }

    internal static ComponentType Get(string name) => byName[name];
    public static bool TryGet(string name, [NotNullWhen(true)] out ComponentType? type) => byName.TryGetValue(name, out type);

    /// <summary>What is told of a component's class, or of its nearest base.</summary>
    internal static ComponentType Nearest(Type type)
    {
        while (!byType.ContainsKey(type)) type = type.BaseType!;
        return byType[type];
    }

    public static bool TryGet(Type type, [NotNullWhen(true)] out ComponentType? found) => byType.TryGetValue(type, out found);
}
