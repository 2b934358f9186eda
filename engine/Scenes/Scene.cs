namespace Engine;

/// <summary>A set of root objects that are loaded and destroyed together.</summary>
public sealed class Scene(string name)
{
    public string Name { get; } = name;
    public SnapshotList<SceneObject> Objects { get; } = [];

    /// <summary>
    /// Whether objects that are added to the scene can become active. False while it is being unloaded: otherwise, a component that
    /// creates a new object whenever one is destroyed would keep the scene alive forever.
    /// </summary>
    internal bool IsOpen { get; private set; } = true;

    internal void Unload()
    {
        IsOpen = false;
        while (Objects.Count > 0) Objects[^1].Destroy();
    }
}
