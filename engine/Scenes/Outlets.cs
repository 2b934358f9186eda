namespace Engine;

/// <summary>Maps names to objects of a template, so that code can find them. Templates name these objects with the attribute "outlet".</summary>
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
