namespace Engine;

delegate void TemplateErrorHandler(TemplateNode at, string message);

/// <summary>
/// Replaces each "use" element by the template that it names. Attributes of the "use" element override those of the template's root.
/// "set" elements inside it override the attributes of a descendant. All other elements in a "use" or "set" element are added as
/// children.
/// </summary>
static class TemplateUse
{
    const int MaxDepth = 16;

    public static TemplateNode ExpandUses(TemplateNode node, Func<string, TemplateNode?> find, TemplateErrorHandler reportError, int depth = 0)
    {
        for (var i = 0; i < node.Children.Count; i++) node.Children[i] = ExpandUses(node.Children[i], find, reportError, depth);
        if (node.Element != "use") return node;

        var name = node["template"] ?? "";
        if (depth == MaxDepth || find(name) is not { } other)
        {
            reportError(node, depth == MaxDepth ? $"The template '{name}' uses itself." : $"There is no template '{name}'.");
            return new("object", node.File, node.Line);
        }
        var copy = ExpandUses(other.Copy(), find, reportError, depth + 1);
        copy.Attributes.TryAdd("name", Asset.GetLastPartOfPath(name));
        copy.OverrideAttributes(node, "template");
        foreach (var child in node.Children)
        {
            if (child.Element != "set") copy.Children.Add(child);
            else if (copy.Find(child["object"] ?? ".") is { } target)
            {
                target.OverrideAttributes(child, "object");
                target.Children.AddRange(child.Children);
            }
            else reportError(child, $"The template '{name}' has no object '{child["object"]}'.");
        }
        return copy;
    }
}
