namespace Engine;

/// <summary>Copies a living branch and knows which copy belongs to which original.</summary>
sealed class BranchCopy
{
    readonly Dictionary<object, object> copies = [];

    public SceneObject Make(SceneObject original, SceneObject? parent, bool active)
    {
        var copy = MakeObject(original, parent, false);
        CopyAttributes(original);
        copy.SetActive(active);
        return copy;
    }

    SceneObject MakeObject(SceneObject original, SceneObject? parent, bool active)
    {
        var copy = new SceneObject(original.Name, parent, active)
        {
            Tag = original.Tag, Layer = original.Layer,
            LocalPosition = original.LocalPosition, LocalRotation = original.LocalRotation, LocalScale = original.LocalScale,
        };
        copies[original] = copy;
        for (var i = 0; i < original.Components.Count; i++) copies[original.Components[i]] = MakeComponent(copy, i, original.Components[i].GetType());
        foreach (var child in original.Children) MakeObject(child, copy, child.IsOwnActive);
        return copy;
    }

    /// <summary>Some components bring others with them, which are there by the time of their turn.</summary>
    static Component MakeComponent(SceneObject copy, int index, Type type) =>
        index < copy.Components.Count && copy.Components[index].GetType() == type ? copy.Components[index] : copy.Add(type);

    void CopyAttributes(SceneObject original)
    {
        foreach (var component in original.Components)
            foreach (var attribute in ComponentTypes.Nearest(component.GetType()).Attributes.Values)
                attribute.Copy(component, (Component)copies[component], this);
        foreach (var child in original.Children) CopyAttributes(child);
    }

    /// <summary>The copy of an object or component of the branch; others are shared, arrays get their own.</summary>
    public object? Map(object? value)
    {
        if (value is Array array)
        {
            var own = (Array)array.Clone();
            if (!own.GetType().GetElementType()!.IsValueType)
                for (var i = 0; i < own.Length; i++) own.SetValue(Map(own.GetValue(i)), i);
            return own;
        }
        return value != null && copies.TryGetValue(value, out var copy) ? copy : value;
    }
}
