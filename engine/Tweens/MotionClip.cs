namespace Engine;

/// <summary>One animation of a figure or window, such as walking. Reads itself from a "clip" element.</summary>
sealed class MotionClip
{
    public readonly record struct CallKey(float Time, string Name, string Text);

    /// <summary>The keyframes for each slot of the <see cref="Motion"/>, or null for values that this clip doesn't animate.</summary>
    readonly List<Track?> tracks = [];

    public MotionClip(TemplateNode node, List<MotionSlot> slots, TemplateErrorHandler reportError)
    {
        var reader = new NodeReader(node, reportError);
        Name = node.Name;
        Loops = reader.ReadAttributeOrDefault("loops", false);
        Blend = reader.ReadAttributeOrDefault("blend", 0.1f);
        Trigger = node["on"];
        Next = node["then"];
        if (node["when"] is { } when)
        {
            var space = when.LastIndexOf(' ');
            if (space > 0 && int.TryParse(when[space..], out var value)) (Parameter, Value) = (when[..space].Trim(), value);
            else reader.ReportError("when", $"'{when}' is not a number's name and its value, such as 'Role 1'.");
        }
        foreach (var child in node.Children) ReadPartOrCall(child, slots, reportError);
        Length = reader.ReadAttributeOrDefault("length", tracks.Select(static t => t?.Length ?? 0).DefaultIfEmpty().Max());
    }

    public string Name { get; }
    /// <summary>Duration in seconds.</summary>
    public float Length { get; }
    public bool Loops { get; }
    /// <summary>Seconds of the transition from the previous clip.</summary>
    public float Blend { get; }
    /// <summary>Name of the parameter that selects this clip while it equals <see cref="Value"/>, or null.</summary>
    public string? Parameter { get; }
    public int Value { get; }
    /// <summary>Name of the trigger that plays this clip once, or null.</summary>
    public string? Trigger { get; }
    /// <summary>Name of the clip to play afterwards. If null, the parameters select the next one.</summary>
    public string? Next { get; }
    public List<CallKey> Calls { get; } = [];

    public Track? GetTrack(int slot) => slot < tracks.Count ? tracks[slot] : null;

    void ReadPartOrCall(TemplateNode node, List<MotionSlot> slots, TemplateErrorHandler reportError)
    {
        if (node.Element == "call") Calls.Add(new(new NodeReader(node, reportError).ReadAttributeOrDefault("at", 0f), node.Name, node["text"] ?? ""));
        else if (node.Element != "part") reportError(node, $"A clip has parts and calls, no '{node.Element}'.");
        else
            foreach (var (name, keys) in node.Attributes)
            {
                if (name == "name") continue;
                if (MotionValue.Find(name) is not { } value)
                {
                    reportError(node, $"A part has no '{name}' that could be moved.");
                    continue;
                }
                var slot = new MotionSlot(node.Name, value);
                if (!slots.Contains(slot)) slots.Add(slot);
                while (tracks.Count < slots.Count) tracks.Add(null);
                try { tracks[slots.IndexOf(slot)] = Track.ParseTrack(keys, value.Type); }
                catch (FormatException failure) { reportError(node, $"{name}: {failure.Message}"); }
            }
    }
}

/// <summary>An animated value of one object, such as the position of the part "Hand".</summary>
readonly record struct MotionSlot(string Part, MotionValue Value);
