namespace Engine;

/// <summary>All objects of a template, with the references between them. Parents come before their children.</summary>
sealed class TemplatePlan
{
    readonly List<ObjectPlan> objects = [];
    readonly List<TemplateNode> nodes = [];
    readonly List<(int Object, ComponentType Type, ComponentProperty Attribute, int[] Targets)> links = [];
    readonly SortedDictionary<int, List<(string Name, int Object)>> outlets = [];

    public TemplatePlan(TemplateNode root, TemplateErrorHandler reportError)
    {
        AddBranch(root, -1, 0, reportError);
        for (var i = 0; i < objects.Count; i++)
            foreach (var component in objects[i].Components)
                foreach (var (at, attribute, text) in component.Links)
                    links.Add((i, component.Type, attribute, [.. TextValue.Split(text)
                        .Select(path => Find(nodes[i], path, message => reportError(at, message))).Where(static t => t >= 0)]));
    }

    public IEnumerable<ComponentPlan> Components => objects.SelectMany(static o => o.Components);

    /// <summary>
    /// Adds an element with its descendants. Its outlet is registered with the nearest ancestor that has an <see cref="Outlets"/>
    /// component, or with the root.
    /// </summary>
    void AddBranch(TemplateNode node, int parent, int outletOwner, TemplateErrorHandler reportError)
    {
        var index = objects.Count;
        nodes.Add(node);
        objects.Add(new(node, parent, reportError));
        if (node["outlet"] is { } name)
        {
            if (!outlets.TryGetValue(outletOwner, out var list)) outlets[outletOwner] = list = [];
            if (list.Exists(o => o.Name == name)) reportError(node.GetAttributeSource("outlet"), $"There are two outlets '{name}'.");
            list.Add((name, index));
        }
        if (objects[index].Components.Any(static c => c.Type.Type.IsAssignableTo(typeof(Outlets)))) outletOwner = index;
        foreach (var child in node.Children) AddBranch(child, index, outletOwner, reportError);
    }

    /// <summary>
    /// Returns the index of the object to which a path refers, or -1. "Handle/Knob" is a path below the element. "#Knob" is the
    /// nearest object with this name: in the element and its descendants, then in those of its parent, and so on.
    /// </summary>
    int Find(TemplateNode from, string path, Action<string> reportError)
    {
        TemplateNode? found = null;
        if (!path.StartsWith('#')) found = from.Find(path);
        else
            for (var at = nodes.IndexOf(from); at >= 0 && found == null; at = objects[at].Parent)
                found = nodes[at].Name == path[1..] ? nodes[at] : nodes[at].FindDescendant(path[1..]);
        if (found == null) reportError($"There is no object '{path}'.");
        return found == null ? -1 : nodes.IndexOf(found);
    }

    /// <summary>Creates all objects of the template. The root is inactive and gets this name.</summary>
    public SceneObject CreateWithInactiveRoot(string name, SceneObject? parent)
    {
        var made = new SceneObject?[objects.Count];
        for (var i = 0; i < made.Length; i++)
            made[i] = i == 0 ? objects[i].CreateObject(name, parent, false)
                : objects[i].CreateObject(objects[i].Name, made[objects[i].Parent], objects[i].IsOwnActive);
        SetReferences(made);
        return made[0]!;
    }

    /// <summary>Creates the children of the template's root as root objects. They become active only after all references between them were set.</summary>
    public void CreateChildrenAsRoots()
    {
        var made = new SceneObject?[objects.Count];
        for (var i = 1; i < made.Length; i++)
            made[i] = objects[i].CreateObject(objects[i].Name, made[objects[i].Parent], objects[i].Parent != 0 && objects[i].IsOwnActive);
        SetReferences(made);
        for (var i = 1; i < made.Length; i++)
            if (objects[i].Parent == 0 && objects[i].IsOwnActive) made[i]!.SetActive(true);
    }

    void SetReferences(SceneObject?[] made)
    {
        foreach (var (index, type, attribute, targets) in links)
            attribute.SetValue(made[index]!.Get(type.Type)!, attribute.CreateValueFromElements(targets.Length, (i, wanted) =>
                targets.Length == 0 ? null : wanted == typeof(SceneObject) ? made[targets[i]] : made[targets[i]]?.Get(wanted)));
        foreach (var (owner, list) in outlets)
        {
            if (made[owner] is not { } holder) continue;
            // Games can register a subclass as "outlets", which GetOrAdd<Outlets>() wouldn't create.
            var known = holder.Get<Outlets>() ?? (Outlets)holder.Add(ComponentTypes.Get("outlets").Create());
            known.Names = [.. list.Select(static o => o.Name)];
            known.Objects = [.. list.Select(o => made[o.Object]!)];
        }
    }
}
