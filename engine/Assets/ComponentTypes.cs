using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// Registry of the components that templates can name, with their attributes. Templates are built with it, the packer checks them
/// with it, and live objects are cloned with it. Every assembly registers its components in an <see cref="IComponentList"/>.
/// </summary>
public static class ComponentTypes
{
    static readonly Dictionary<string, ComponentType> byName = [];
    static readonly Dictionary<Type, ComponentType> byType = [];

    static ComponentTypes() => new EngineComponents().AddComponentTypes();

    internal static int Version { get; private set; }

    /// <summary>
    /// Registers a component under a name. If the name is already in use, the new class must derive from the registered one, and
    /// replaces it.
    /// </summary>
    public static ComponentType<T> Add<T>(string name) where T : Component, new()
    {
        if (byName.TryGetValue(name, out var other) && !other.Type.IsAssignableFrom(typeof(T)))
            throw new InvalidOperationException($"Both {other.Type.Name} and {typeof(T).Name} are registered as component '{name}'.");
        var type = new ComponentType<T>(name, static () => new T());
        byName[name] = type;
        return Register(type);
    }

    /// <summary>Registers a base class, which has no name in templates. All derived components get its attributes.</summary>
    public static ComponentType<T> AddBaseClass<T>() where T : Component => Register(new ComponentType<T>(typeof(T).Name, null));

    static ComponentType<T> Register<T>(ComponentType<T> type) where T : Component
    {
        byType[typeof(T)] = type;
        Version++;
        return type;
    }

    internal static ComponentType Get(string name) => byName[name];
    public static bool TryGet(string name, [NotNullWhen(true)] out ComponentType? type) => byName.TryGetValue(name, out type);

    /// <summary>Returns the description of a component's class, or that of its nearest registered base class.</summary>
    internal static ComponentType GetNearestRegistered(Type type)
    {
        while (!byType.ContainsKey(type)) type = type.BaseType!;
        return byType[type];
    }

    public static bool TryGet(Type type, [NotNullWhen(true)] out ComponentType? found) => byType.TryGetValue(type, out found);
}
