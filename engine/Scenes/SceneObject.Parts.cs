namespace Engine;

// Components, ancestors and descendants.
public sealed partial class SceneObject
{
    public T Add<T>() where T : Component, new() => (T)Add(new T());
    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    internal Component Add(Component component)
    {
        if (!IsAlive) throw new InvalidOperationException($"'{Name}' was destroyed and can't get more components.");
        components.Add(component);
        component.AttachTo(this);
        if (IsActive)
        {
            component.Create();
            component.CallHookIfEnabledChanged();
        }
        return component;
    }

    internal void Remove(Component component) => components.Remove(component);

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in components)
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Returns the first component of this type in the object or its nearest ancestor that has one, or null.</summary>
    public T? GetInAncestors<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Returns the first component of this type in the object and its descendants, in depth-first order, or null.</summary>
    public T? GetInDescendants<T>(bool inactiveToo = false) where T : class
    {
        if (!IsActive && !inactiveToo) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetInDescendants<T>(inactiveToo) is { } found) return found;
        return null;
    }

    /// <summary>Returns all components of this type in the object and its descendants, in depth-first order.</summary>
    public List<T> GetAllInBranch<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        GetAllInBranch(found, inactiveToo);
        return found;
    }

    /// <summary>Adds all components of this type to <paramref name="found"/>, which isn't cleared first.</summary>
    public void GetAllInBranch<T>(List<T> found, bool inactiveToo = false) where T : class
    {
        if (!IsActive && !inactiveToo) return;
        foreach (var component in components)
            if (component is T match) found.Add(match);
        foreach (var child in children) child.GetAllInBranch(found, inactiveToo);
    }

    /// <summary>Returns the descendant at a path of names such as "Panel/Title", or null. Inactive objects are found, too.</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(part);
            if (name.IsEmpty) continue;
            at = at.FindChild(name);
            if (at == null) return null;
        }
        return at;
    }

    SceneObject? FindChild(ReadOnlySpan<char> name)
    {
        foreach (var child in children)
            if (name.SequenceEqual(child.Name)) return child;
        return null;
    }

    /// <summary>Returns the first descendant with this name at any depth, or null. Inactive objects are found, too.</summary>
    public SceneObject? FindDescendant(string name)
    {
        foreach (var child in children)
            if (child.Name == name) return child;
        foreach (var child in children)
            if (child.FindDescendant(name) is { } found) return found;
        return null;
    }

    /// <summary>Sets the layer of the object and all its descendants.</summary>
    public void SetBranchLayer(int layer)
    {
        Layer = layer;
        foreach (var child in children) child.SetBranchLayer(layer);
    }
}
