namespace Engine;

delegate void TemplateErrorHandler(TemplateNode at, string message);

/// <summary>
/// Puts other templates in the place of their "use" elements. Attributes of the use override those of the
/// other's root; "set" elements inside it do the same for a descendant; whatever else stands in either
/// becomes a further child there.
/// </summary>
static class TemplateUse
{
    const int Deepest = 16;

    public static TemplateNode Expand(TemplateNode node, Func<string, TemplateNode?> find, TemplateErrorHandler complain, int depth = 0)
    {
        for (var i = 0; i < node.Children.Count; i++) node.Children[i] = Expand(node.Children[i], find, complain, depth);
        if (node.Element != "use") return node;

        var name = node["template"] ?? "";
        if (depth == Deepest || find(name) is not { } other)
        {
            complain(node, depth == Deepest ? $"The template '{name}' uses itself." : $"There is no template '{name}'.");
            return new("object", node.File, node.Line);
        }
        var copy = Expand(other.Copy(), find, complain, depth + 1);
        copy.Attributes.TryAdd("name", Asset.GetName(name));
        copy.Override(node, "template");
        foreach (var child in node.Children)
        {
            if (child.Element != "set") copy.Children.Add(child);
            else if (copy.Find(child["object"] ?? ".") is { } target)
            {
                target.Override(child, "object");
                target.Children.AddRange(child.Children);
            }
            else complain(child, $"The template '{name}' has no object '{child["object"]}'.");
        }
        return copy;
    }
}
