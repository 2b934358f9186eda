namespace Engine;

public abstract class ComponentProperty(string name, Type valueType)
{
    public string Name { get; } = name;
    public Type ValueType { get; } = valueType;
    /// <summary>The table whose row the text names, if it does.</summary>
    public string? Table { get; init; }

    internal Type Element => ValueType.IsArray ? ValueType.GetElementType()! : ValueType;
    /// <summary>Wants an asset, or several.</summary>
    public bool IsAsset => typeof(Asset).IsAssignableFrom(Element);
    /// <summary>Wants an object or a component of one, or several.</summary>
    public bool IsObject => Element == typeof(SceneObject) || typeof(Component).IsAssignableFrom(Element);

    public abstract object? Get(Component component);
    public abstract void Set(Component component, object? value);

    /// <summary>Sets always the same value, without boxing it each time.</summary>
    internal abstract Action<Component> Always(object? value);
    internal abstract void Copy(Component from, Component to, BranchCopy branch);
    /// <summary>How clips move the value, where it is made of numbers.</summary>
    internal abstract MotionValue? Motion { get; }

    /// <summary>One value, or an array of the attribute's own type.</summary>
    internal object? Gather(int count, Func<int, Type, object?> value)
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
    public override void Set(Component component, object? value) => set((T)component, (V)value!);

    internal override Action<Component> Always(object? value)
    {
        // Who gets an array may write into it.
        if (value is Array array) return component => set((T)component, (V)array.Clone());
        var known = (V)value!;
        return component => set((T)component, known);
    }

    internal override MotionValue? Motion { get; } = MotionValue.Of(get, set);

    internal override void Copy(Component from, Component to, BranchCopy branch)
    {
        var value = get((T)from);
        set((T)to, typeof(V).IsValueType ? value : (V)branch.Map(value)!);
    }
}
