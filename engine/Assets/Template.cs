using System.Collections;

namespace Engine;

/// <summary>
/// A tree of objects written as XML: one element an object, its attributes the object's own and those of
/// its components. See content/README.md for the writing.
/// </summary>
public sealed class Template : Asset
{
    readonly TemplateNode root;
    TemplatePlan? plan;

    internal Template(TemplateNode root) => this.root = root;

    /// <summary>Reads a template; it fails with an XmlException when the text is no XML.</summary>
    public static Template Read(string xml, string name) => new(TemplateNode.Read(xml, name)) { Name = GetName(name) };

    // Worked out on first use, when everything that the template names is there.
    TemplatePlan Plan => plan ??= new(
        TemplateUse.Expand(root.Copy(), static name => Assets.Find<Template>(name)?.root, LogError), LogError);

    static void LogError(TemplateNode at, string message) => Log.Error($"{at.File}({at.Line}): {message}");

    /// <summary>A new copy, named like the template. An inactive copy is created when it first becomes active.</summary>
    public SceneObject Instantiate(SceneObject? parent = null, bool active = true)
    {
        var made = Plan.Make(Name, parent);
        made.SetActive(active);
        return made;
    }

    /// <summary>Reads the assets that it names, one by one.</summary>
    internal IEnumerator Read()
    {
        foreach (var component in Plan.Components)
            foreach (var asset in component.Assets)
            {
                Assets.Find(asset.Type, asset.Name);
                yield return null;
            }
    }

    /// <summary>Builds the root element's children as root objects of the active scene.</summary>
    internal void BuildScene() => Plan.MakeChildren();
}
