using System.Collections;

namespace Engine;

/// <summary>
/// A tree of objects written in XML. Each element is an object; its attributes set the properties of the object and of its
/// components. content/README.md describes the format.
/// </summary>
public sealed class Template : Asset
{
    readonly TemplateNode root;
    TemplatePlan? plan;

    internal Template(TemplateNode root) => this.root = root;

    /// <summary>Parses a template. Throws an XmlException if the text isn't valid XML.</summary>
    public static Template Read(string xml, string name) => new(TemplateNode.Read(xml, name)) { Name = GetLastPartOfPath(name) };

    // Created on first use, because the templates and assets that it refers to may be loaded after this one.
    TemplatePlan Plan => plan ??= new(
        TemplateUse.ExpandUses(root.Copy(), static name => Assets.Find<Template>(name)?.root, LogError), LogError);

    static void LogError(TemplateNode at, string message) => Log.Error($"{at.File}({at.Line}): {message}");

    /// <summary>
    /// Creates the template's objects; the root gets the template's name. If <paramref name="active"/> is false, the components are
    /// created when the root first becomes active.
    /// </summary>
    public SceneObject Instantiate(SceneObject? parent = null, bool active = true)
    {
        var made = Plan.CreateWithInactiveRoot(Name, parent);
        made.SetActive(active);
        return made;
    }

    /// <summary>Loads the assets to which the template refers, one per step of the enumerator.</summary>
    internal IEnumerator LoadAssetsStepwise()
    {
        foreach (var component in Plan.Components)
            foreach (var asset in component.Assets)
            {
                Assets.Find(asset.Type, asset.Name);
                yield return null;
            }
    }

    /// <summary>Creates the children of the template's root element as root objects of the active scene.</summary>
    internal void BuildInActiveScene() => Plan.CreateChildrenAsRoots();
}
