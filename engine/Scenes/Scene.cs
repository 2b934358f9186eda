namespace Engine;

/// <summary>A set of root objects that come and go together.</summary>
public sealed class Scene(string name)
{
    public string Name { get; } = name;
    internal List<SceneObject> Roots { get; } = [];
    public ChildList Objects => new(Roots);

    internal void Add(SceneObject root) => Roots.Add(root);
    internal void Remove(SceneObject root) => Roots.Remove(root);

    internal void Unload()
    {
        while (Roots.Count > 0) Roots[^1].Destroy();
    }
}
