namespace Engine;

/// <summary>One thing that a figure or a window can do.</summary>
sealed class MotionClip
{
    public readonly record struct CallKey(float Time, string Name, string Text);

    /// <summary>One for each slot of the motion; none where this clip leaves a value alone.</summary>
    readonly List<Track?> tracks = [];

    public MotionClip(TemplateNode node, List<MotionSlot> slots, TemplateErrorHandler complain)
    {
        var reader = new NodeReader(node, complain);
        Name = node.Name;
        Loops = reader.Read("loops", false);
        Blend = reader.Read("blend", 0.1f);
        Trigger = node["on"];
        Next = node["then"];
        if (node["when"] is { } when)
        {
            var space = when.LastIndexOf(' ');
            if (space > 0 && int.TryParse(when[space..], out var value)) (Number, Value) = (when[..space].Trim(), value);
            else reader.ReportError("when", $"'{when}' is not a number's name and its value, such as 'Role 1'.");
        }
        foreach (var child in node.Children) Read(child, slots, complain);
        Length = reader.Read("length", tracks.Select(static t => t?.Length ?? 0).DefaultIfEmpty().Max());
    }

    public string Name { get; }
    public float Length { get; }
    public bool Loops { get; }
    /// <summary>Seconds in which it takes over from the clip before.</summary>
    public float Blend { get; }
    /// <summary>Plays as long as the number of that name has the value.</summary>
    public string? Number { get; }
    public int Value { get; }
    /// <summary>Plays once when the trigger of that name is set.</summary>
    public string? Trigger { get; }
    /// <summary>The clip that follows; else the one whose number fits.</summary>
    public string? Next { get; }
    public List<CallKey> Calls { get; } = [];

    public Track? TrackOf(int slot) => slot < tracks.Count ? tracks[slot] : null;

    void Read(TemplateNode node, List<MotionSlot> slots, TemplateErrorHandler complain)
    {
        if (node.Element == "call") Calls.Add(new(new NodeReader(node, complain).Read("at", 0f), node.Name, node["text"] ?? ""));
        else if (node.Element != "part") complain(node, $"A clip has parts and calls, no '{node.Element}'.");
        else
            foreach (var (name, keys) in node.Attributes)
            {
                if (name == "name") continue;
                if (MotionValue.Find(name) is not { } value)
                {
                    complain(node, $"A part has no '{name}' that could be moved.");
                    continue;
                }
                var slot = new MotionSlot(node.Name, value);
                if (!slots.Contains(slot)) slots.Add(slot);
                while (tracks.Count < slots.Count) tracks.Add(null);
                try { tracks[slots.IndexOf(slot)] = Track.Read(keys, value.Type); }
                catch (FormatException failure) { complain(node, $"{name}: {failure.Message}"); }
            }
    }
}

/// <summary>A value of a part that at least one clip moves.</summary>
readonly record struct MotionSlot(string Part, MotionValue Value);
