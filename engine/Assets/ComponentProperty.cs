namespace Engine;

/// <summary>An attribute that templates can set on a component, such as `sprite` of an image. Reads, writes and copies its value.</summary>
public abstract class ComponentProperty(string name, Type valueType)
{
    public string Name { get; } = name;
    public Type ValueType { get; } = valueType;
    /// <summary>Name of the table in which the attribute's text must be a row's key. Null if the text isn't a key.</summary>
    public string? Table { get; init; }

    internal Type Element => ValueType.IsArray ? ValueType.GetElementType()! : ValueType;
    /// <summary>Whether the attribute's value is an asset or an array of assets.</summary>
    public bool IsAsset => typeof(Asset).IsAssignableFrom(Element);
    /// <summary>Whether the attribute's value is an object, a component or an array of these.</summary>
    public bool IsObject => Element == typeof(SceneObject) || typeof(Component).IsAssignableFrom(Element);

    [KnownOutside("For tests that check every attribute.")]
    public abstract object? Get(Component component);
    public abstract void SetValue(Component component, object? value);

    /// <summary>Returns an action that sets the attribute to this value, without boxing it each time.</summary>
    internal abstract Action<Component> CreateSetterForValue(object? value);
    internal abstract void CopyValue(Component from, Component to, BranchCopy branch);
    /// <summary>Lets animation clips change the attribute. Null if its value doesn't consist of numbers.</summary>
    internal abstract MotionValue? Motion { get; }

    /// <summary>
    /// Creates the attribute's value: an array with <paramref name="count"/> elements if the attribute is an array, otherwise a
    /// single value.
    /// </summary>
    internal object? CreateValueFromElements(int count, Func<int, Type, object?> value)
    {
        if (!ValueType.IsArray) return value(0, ValueType);
        var array = Array.CreateInstance(Element, count);
        for (var i = 0; i < count; i++) array.SetValue(value(i, Element), i);
        return array;
    }
}

public sealed class ComponentProperty<T, V>(string name, Func<T, V> get, Action<T, V> set) : ComponentProperty(name, typeof(V)) where T : Component
{
    public override object? Get(Component component) => get((T)component);
    public override void SetValue(Component component, object? value) => set((T)component, (V)value!);

    internal override Action<Component> CreateSetterForValue(object? value)
    {
        // Clone the array each time, because the component may change its elements.
        if (value is Array array) return component => set((T)component, (V)array.Clone());
        var known = (V)value!;
        return component => set((T)component, known);
    }

    internal override MotionValue? Motion { get; } = MotionValue.Create(get, set);

    internal override void CopyValue(Component from, Component to, BranchCopy branch)
    {
        var value = get((T)from);
        set((T)to, typeof(V).IsValueType ? value : (V)branch.GetCopiedValue(value)!);
    }
}
