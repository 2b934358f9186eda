namespace Engine;

/// <summary>A set of animation clips, such as all movements of a figure. Any number of animators can play them.</summary>
public sealed class Motion : Asset
{
    internal Motion(TemplateNode root, TemplateErrorHandler reportError)
    {
        foreach (var node in root.Children)
            if (node.Element != "clip" || node.Name.Length == 0) reportError(node, "A motion is made of clips with names.");
            else if (FindClip(node.Name) != null) reportError(node, $"There are two clips '{node.Name}'.");
            else Clips.Add(new(node, Slots, reportError));
        foreach (var clip in Clips)
            if (clip.Next is { } next && FindClip(next) == null) reportError(root, $"After '{clip.Name}' comes '{next}', which isn't there.");
        Parameters = [.. Clips.SelectMany(static c => new[] { c.Parameter, c.Trigger }).OfType<string>().Distinct()];
    }

    internal List<MotionClip> Clips { get; } = [];
    /// <summary>All values that at least one of the clips animates.</summary>
    internal List<MotionSlot> Slots { get; } = [];
    /// <summary>Names of the parameters and triggers that select the clips.</summary>
    public IReadOnlyList<string> Parameters { get; }

    internal MotionClip? FindClip(string name)
    {
        foreach (var clip in Clips)
            if (clip.Name == name) return clip;
        return null;
    }

    internal static Motion ParseXml(string xml, string path) =>
        new(TemplateNode.Read(xml, path), static (at, message) => Log.Error($"{at.File}({at.Line}): {message}")) { Name = GetLastPartOfPath(path) };
}
