namespace Engine;

/// <summary>Clips that belong together, such as all that a figure does. Any number of animators play them.</summary>
public sealed class Motion : Asset
{
    internal Motion(TemplateNode root, TemplateErrorHandler complain)
    {
        foreach (var node in root.Children)
            if (node.Element != "clip" || node.Name.Length == 0) complain(node, "A motion is made of clips with names.");
            else if (Find(node.Name) != null) complain(node, $"There are two clips '{node.Name}'.");
            else Clips.Add(new(node, Slots, complain));
        foreach (var clip in Clips)
            if (clip.Next is { } next && Find(next) == null) complain(root, $"After '{clip.Name}' comes '{next}', which isn't there.");
        Parameters = [.. Clips.SelectMany(static c => new[] { c.Number, c.Trigger }).OfType<string>().Distinct()];
    }

    internal List<MotionClip> Clips { get; } = [];
    /// <summary>All that any of the clips moves.</summary>
    internal List<MotionSlot> Slots { get; } = [];
    /// <summary>The numbers and triggers by which its clips are chosen.</summary>
    public IReadOnlyList<string> Parameters { get; }

    internal MotionClip? Find(string name)
    {
        foreach (var clip in Clips)
            if (clip.Name == name) return clip;
        return null;
    }

    internal static Motion Read(string xml, string path) =>
        new(TemplateNode.Read(xml, path), static (at, message) => Log.Error($"{at.File}({at.Line}): {message}")) { Name = GetName(path) };
}
