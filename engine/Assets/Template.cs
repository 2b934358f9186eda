namespace Engine;

/// <summary>
/// A tree of objects written as XML: one element an object, its attributes the object's own and those of
/// its components. See content/README.md for the writing.
/// </summary>
public sealed partial class Template : Asset
{
    /// <summary>A new copy, named like the template. An inactive copy is created when it first becomes active.</summary>
    public SceneObject Instantiate(SceneObject? parent = null, bool active = true) => throw new NotImplementedException();

    /// <summary>Builds the root element's children as root objects of the active scene.</summary>
    internal void BuildScene() => throw new NotImplementedException();
}
