using System.Numerics;

namespace Engine;

/// <summary>An object in a template with all its attributes parsed, so that many copies can be created quickly.</summary>
sealed class ObjectPlan
{
    static readonly HashSet<string> ownNames =
        ["name", "active", "tag", "layer", "outlet", "with", "at", "turn", "scale", "anchor", "place", "size", "margins", "pivot"];

    readonly string tag;
    readonly string? layer;
    readonly bool isWorld, turnsFlat;
    readonly Vector3 at, turn, scale;
    readonly WidgetPlacement area;
    readonly List<ComponentPlan> components = [];

    public string Name { get; }
    public bool IsOwnActive { get; }
    /// <summary>Index of the parent's plan in the template, or -1 for the root.</summary>
    public int Parent { get; }
    public IReadOnlyList<ComponentPlan> Components => components;

    public ObjectPlan(TemplateNode node, int parent, TemplateErrorHandler reportError)
    {
        var reader = new NodeReader(node, reportError);
        Parent = parent;
        Name = reader.ReadAttributeOrDefault("name", "Object");
        IsOwnActive = reader.ReadAttributeOrDefault("active", true);
        tag = reader.ReadAttributeOrDefault("tag", "");
        layer = node["layer"];
        isWorld = reader.HasAttribute("at");
        at = reader.ReadAttributeOrDefault("at", Vector3.Zero);
        scale = reader.ReadAttributeOrDefault("scale", Vector3.One);
        turn = reader.ReadAttributeOrDefault("turn", Vector3.Zero);
        turnsFlat = node["turn"]?.Trim().Contains(' ') == false;
        area = new(reader);

        var isBare = node.Element is "object" or "scene";
        if (!isBare) GetOrAddComponent(node.Element, "", reader);
        foreach (var with in (node["with"] ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries)) GetOrAddComponent(with, "with " + with, reader);
        foreach (var (name, text) in node.Attributes)
        {
            if (ownNames.Contains(name)) continue;
            var dot = name.IndexOf('.');
            if (dot < 0 && isBare)
            {
                reader.ReportError(name, $"An object has no '{name}'.");
                continue;
            }
            var component = GetOrAddComponent(dot < 0 ? node.Element : name[..dot], name, reader);
            component?.AddAttribute(node.GetAttributeSource(name), name[(dot + 1)..], text, reportError);
        }
    }

    ComponentPlan? GetOrAddComponent(string name, string writtenAs, NodeReader reader)
    {
        if (components.Find(c => c.Type.Name == name) is { } known) return known;
        if (!ComponentTypes.TryGet(name, out var type))
        {
            reader.ReportError(writtenAs, $"There is no component '{name}'.");
            return null;
        }
        components.Add(new(type));
        return components[^1];
    }

    public SceneObject CreateObject(string name, SceneObject? parent, bool active)
    {
        var made = new SceneObject(name, parent, active) { Tag = tag };
        if (layer != null) made.Layer = Layers.GetOrCreate(layer);
        // Children of widgets and objects with a Graphic are widgets themselves, unless the template gives them a position in the world ("at").
        var isWidget = !isWorld
            && (area.IsSpecified || parent?.RectTransform != null || components.Exists(static c => typeof(Graphic).IsAssignableFrom(c.Type.Type)));
        made.LocalPosition = at;
        made.LocalAngles = !turnsFlat ? turn : isWidget ? turn with { X = 0, Y = 0 } : turn with { X = 0, Z = 0 };
        made.LocalScale = scale;
        if (isWidget) made.Add<RectTransform>();
        foreach (var component in components) component.AddOrUpdateComponentOn(made);
        if (isWidget) area.PlaceWidget(made.RectTransform!);
        return made;
    }
}
