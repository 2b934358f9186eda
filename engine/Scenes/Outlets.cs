namespace Engine;

/// <summary>The objects of a template that code wants to find, by the names that the template gave them.</summary>
public class Outlets : Component
{
    public string[] Names { get; set; } = [];
    public SceneObject[] Objects { get; set; } = [];

    public SceneObject? Find(string name)
    {
        var at = Array.IndexOf(Names, name);
        return at >= 0 && at < Objects.Length ? Objects[at] : null;
    }
}
