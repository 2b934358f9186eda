using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>An element of a template's XML, with its file and line for error messages.</summary>
sealed class TemplateNode(string element, string file, int line)
{
    Dictionary<string, TemplateNode>? overrides;

    public string Element { get; } = element;
    public string File { get; } = file;
    public int Line { get; } = line;
    public Dictionary<string, string> Attributes { get; } = [];
    public List<TemplateNode> Children { get; private init; } = [];

    public string? this[string attribute] => Attributes.GetValueOrDefault(attribute);
    public string Name => this["name"] ?? "";

    /// <summary>Returns the element that set an attribute or added a component in "with": this one, or an element that uses this template.</summary>
    public TemplateNode GetAttributeSource(string attribute) => overrides?.GetValueOrDefault(attribute) ?? this;

    /// <summary>Replaces attributes by those of another element, with one exception. Components in "with" are added instead.</summary>
    public void OverrideAttributes(TemplateNode by, string except)
    {
        overrides ??= [];
        foreach (var (name, value) in by.Attributes)
        {
            if (name == except) continue;
            overrides[name] = by;
            if (name != "with") Attributes[name] = value;
            else
            {
                Attributes[name] = $"{this[name]} {value}";
                foreach (var component in value.Split(' ')) overrides.TryAdd("with " + component, by);
            }
        }
    }

    /// <summary>Parses the XML of a template. Throws an <see cref="XmlException"/> with the line number if it is invalid.</summary>
    public static TemplateNode Read(string xml, string file) => FromXml(XElement.Parse(xml, LoadOptions.SetLineInfo), file);

    public static TemplateNode FromXml(XElement xml, string file)
    {
        var node = new TemplateNode(xml.Name.LocalName, file, ((IXmlLineInfo)xml).LineNumber);
        foreach (var attribute in xml.Attributes()) node.Attributes[attribute.Name.LocalName] = attribute.Value;
        foreach (var child in xml.Elements())
            // Long values can also be written as a child element: <animator.clips> ... </animator.clips>
            if (child.Name.LocalName.Contains('.')) node.Attributes[child.Name.LocalName] = GetInnerXmlOrText(child);
            else node.Children.Add(FromXml(child, file));
        return node;
    }

    static string GetInnerXmlOrText(XElement element) =>
        element.HasElements ? string.Concat(element.Nodes().Select(static n => n.ToString())) : element.Value;

    public TemplateNode Copy()
    {
        var copy = new TemplateNode(Element, File, Line) { Children = [.. Children.Select(static c => c.Copy())] };
        foreach (var (name, value) in Attributes) copy.Attributes[name] = value;
        return copy;
    }

    /// <summary>Returns the descendant at a path of names, or null. "." is the element itself.</summary>
    public TemplateNode? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            if (name == ".") continue;
            at = at.Children.Find(child => child.Name == name);
            if (at == null) return null;
        }
        return at;
    }

    /// <summary>Returns the first descendant with this name at any depth, or null.</summary>
    public TemplateNode? FindDescendant(string name) =>
        Children.Find(child => child.Name == name) ?? Children.Select(child => child.FindDescendant(name)).FirstOrDefault(static found => found != null);
}
