namespace Engine;

/// <summary>A set of root objects that come and go together.</summary>
public sealed class Scene(string name)
{
    public string Name { get; } = name;
    public SnapshotList<SceneObject> Objects { get; } = [];

    /// <summary>
    /// False while the scene ends. What the last hooks still add to it stays asleep, else a part that makes a
    /// new object whenever one is destroyed would keep the scene alive for ever.
    /// </summary>
    internal bool IsOpen { get; private set; } = true;

    internal void Unload()
    {
        IsOpen = false;
        while (Objects.Count > 0) Objects[^1].Destroy();
    }
}
