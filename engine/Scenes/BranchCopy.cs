namespace Engine;

/// <summary>
/// Clones an object with all its descendants. Maps each original object and component to its copy, so that references within the
/// branch can be adjusted.
/// </summary>
sealed class BranchCopy
{
    readonly Dictionary<object, object> copies = [];

    public SceneObject CopyBranch(SceneObject original, SceneObject? parent, bool active)
    {
        var copy = CopyObjectsAndComponents(original, parent, false);
        CopyBranchAttributes(original);
        copy.SetActive(active);
        return copy;
    }

    SceneObject CopyObjectsAndComponents(SceneObject original, SceneObject? parent, bool active)
    {
        var copy = new SceneObject(original.Name, parent, active)
        {
            Tag = original.Tag, Layer = original.Layer,
            LocalPosition = original.LocalPosition, LocalRotation = original.LocalRotation, LocalScale = original.LocalScale,
        };
        copies[original] = copy;
        for (var i = 0; i < original.Components.Count; i++) copies[original.Components[i]] = GetOrAddComponent(copy, i, original.Components[i].GetType());
        foreach (var child in original.Children) CopyObjectsAndComponents(child, copy, child.IsOwnActive);
        return copy;
    }

    /// <summary>Adds a component of this type to the copy. If an earlier component has already added it at this index, returns that one.</summary>
    static Component GetOrAddComponent(SceneObject copy, int index, Type type) =>
        index < copy.Components.Count && copy.Components[index].GetType() == type ? copy.Components[index] : copy.Add(type);

    void CopyBranchAttributes(SceneObject original)
    {
        foreach (var component in original.Components)
            foreach (var attribute in ComponentTypes.GetNearestRegistered(component.GetType()).Attributes.Values)
                attribute.CopyValue(component, (Component)copies[component], this);
        foreach (var child in original.Children) CopyBranchAttributes(child);
    }

    /// <summary>
    /// Returns the value for the copy. Objects and components of the branch are replaced by their copies, arrays are cloned, and all
    /// other values are shared.
    /// </summary>
    public object? GetCopiedValue(object? value)
    {
        if (value is Array array)
        {
            var own = (Array)array.Clone();
            if (!own.GetType().GetElementType()!.IsValueType)
                for (var i = 0; i < own.Length; i++) own.SetValue(GetCopiedValue(own.GetValue(i)), i);
            return own;
        }
        return value != null && copies.TryGetValue(value, out var copy) ? copy : value;
    }
}
