namespace GameFramework;

/// <summary>A named object of a template, which code can find by its name.</summary>
public sealed class OutletInfo
{
    public string Name = "";
    /// <summary>Name of the component type that the object is meant to have. Only tools use it.</summary>
    public string ComponentType = "";
    /// <summary>The named object. Values that aren't a <see cref="SceneObject"/> count as null.</summary>
    public object? Object;
}
