using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>One element of a template as it was written, with the place where it stands.</summary>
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

    /// <summary>Who wrote an attribute, or the "with" of a component: this element, or one that uses its template.</summary>
    public TemplateNode WriterOf(string attribute) => overrides?.GetValueOrDefault(attribute) ?? this;

    /// <summary>Takes the other's attributes in the place of its own; components add up.</summary>
    public void Override(TemplateNode by, string except)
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

    /// <summary>Fails with an <see cref="XmlException"/> that knows the line.</summary>
    public static TemplateNode Read(string xml, string file) => Of(XElement.Parse(xml, LoadOptions.SetLineInfo), file);

    public static TemplateNode Of(XElement xml, string file)
    {
        var node = new TemplateNode(xml.Name.LocalName, file, ((IXmlLineInfo)xml).LineNumber);
        foreach (var attribute in xml.Attributes()) node.Attributes[attribute.Name.LocalName] = attribute.Value;
        foreach (var child in xml.Elements())
            // Long values may stand as an element: <animator.clips> ... </animator.clips>
            if (child.Name.LocalName.Contains('.')) node.Attributes[child.Name.LocalName] = Inner(child);
            else node.Children.Add(Of(child, file));
        return node;
    }

    static string Inner(XElement element) =>
        element.HasElements ? string.Concat(element.Nodes().Select(static n => n.ToString())) : element.Value;

    public XElement ToXml() =>
        new(Element, Attributes.Select(static a => new XAttribute(a.Key, a.Value)), Children.Select(static c => c.ToXml()));

    public TemplateNode Copy()
    {
        var copy = new TemplateNode(Element, File, Line) { Children = [.. Children.Select(static c => c.Copy())] };
        foreach (var (name, value) in Attributes) copy.Attributes[name] = value;
        return copy;
    }

    /// <summary>The descendant at a path of names; "." is the node itself.</summary>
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

    /// <summary>The first descendant of that name at any depth.</summary>
    public TemplateNode? FindDescendant(string name) =>
        Children.Find(child => child.Name == name) ?? Children.Select(child => child.FindDescendant(name)).FirstOrDefault(static found => found != null);
}
