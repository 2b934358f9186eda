namespace Engine;

/// <summary>
/// Plays clips on the parts of its branch, with calls by name on the way. Numbers and triggers choose the
/// clip by the clips' own rules. Parts that it lacks are left out, so that many figures share a motion.
/// </summary>
public sealed partial class Animator : Component
{
    /// <summary>What it can play. Clips of its own template take its place.</summary>
    public Motion? Motion { get; set { field = value; Unbind(); } }
    internal OwnClips? Own { get; set { field = value; Unbind(); } }
    Motion? Used => Own?.Motion ?? Motion;

    /// <summary>The clip that begins when the object becomes active, where no number chooses one.</summary>
    public string FirstClip { get; set; } = "";
    public float Speed { get; set; } = 1;
    /// <summary>Plays on while the game time stands still.</summary>
    public bool IsUnscaled { get; set; }
    /// <summary>Loops begin anywhere, so that a crowd doesn't move as one.</summary>
    public bool IsScattered { get; set; }

    /// <summary>A clip reached a call on its way; the name and its text.</summary>
    public event Action<string, string>? Called;
    /// <summary>A clip reached its end.</summary>
    public event Action<string>? Finished;

    public bool IsPlaying(string clip) => isRunning && current?.Name == clip;

    /// <summary>Begins a clip. A loop that is running already goes on.</summary>
    public void Play(string clip)
    {
        if (Find(clip) is { } found && !(found.Loops && IsPlaying(clip))) Begin(found);
    }

    /// <summary>Stands still on the clip's first frame.</summary>
    public void Rest(string clip)
    {
        if (Find(clip) is not { } found) return;
        Begin(found);
        (time, blended) = (0, found.Blend);
        Show();
        isRunning = false;
    }

    public void Stop() => isRunning = false;

    /// <summary>The numbers and triggers that it knows.</summary>
    public IReadOnlyCollection<string> Parameters => Used?.Parameters ?? [];

    public int GetNumber(string parameter) => IndexOf(parameter) is var at and >= 0 ? numbers[at] : 0;

    public void SetNumber(string parameter, int value)
    {
        if (IndexOf(parameter) is not (var at and >= 0) || numbers[at] == value) return;
        numbers[at] = value;
        if (IsLive && FindByNumber() is { } next && next != current) Begin(next);
    }

    public void SetTrigger(string parameter)
    {
        if (IndexOf(parameter) < 0 || !IsLive) return;
        foreach (var clip in Used!.Clips)
            if (clip.Trigger == parameter)
            {
                Begin(clip);
                return;
            }
    }

    MotionClip? Find(string clip)
    {
        var found = Used?.Find(clip);
        if (found == null) Log.Warning($"'{Object.Name}' has no clip '{clip}'.");
        return found;
    }

    int IndexOf(string parameter)
    {
        Bind();
        for (var i = 0; i < Parameters.Count; i++)
            if (Used!.Parameters[i] == parameter) return i;
        Log.Warning($"The clips of '{Object.Name}' know no '{parameter}'.");
        return -1;
    }

    MotionClip? FindByNumber()
    {
        if (Used == null) return null;
        foreach (var clip in Used.Clips)
            if (clip.Number != null && numbers[IndexOf(clip.Number)] == clip.Value) return clip;
        return null;
    }
}
