using System.Numerics;

namespace Engine;

/// <summary>
/// Plays clips on the parts of its branch, with calls by name on the way. Numbers and triggers choose the
/// clip by the clips' own rules. Parts that it lacks are left out, so that many figures share a motion.
/// </summary>
public sealed class Animator : Component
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

    public bool Has(string clip) => Used?.Find(clip) != null;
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

    /// <summary>The numbers and triggers that it knows.</summary>
    public IReadOnlyCollection<string> Parameters => Used?.Parameters ?? [];

    public int GetNumber(string parameter) => IndexOf(parameter) is var at and >= 0 ? numbers[at] : 0;

    public void SetNumber(string parameter, int value)
    {
        if (IndexOf(parameter) is not (var at and >= 0) || numbers[at] == value) return;
        numbers[at] = value;
        if (IsEffectivelyEnabled && FindByNumber() is { } next && next != current) Begin(next);
    }

    public void SetTrigger(string parameter)
    {
        if (IndexOf(parameter) < 0 || !IsEffectivelyEnabled) return;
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

    /// <summary>One value of one part: how it stands by itself, and how it stood when the clip began.</summary>
    struct Joint
    {
        public object? Holder;
        public Vector4 Rest, Before;
    }

    static int scattered;

    Joint[]? joints;
    int[] numbers = [];
    MotionClip? current;
    float time, blended;
    bool isRunning, isSettled;

    protected override void OnEnabled()
    {
        if (current != null || Used == null) return;
        Bind();
        var first = FindByNumber() ?? (FirstClip.Length > 0 ? Find(FirstClip) : null);
        if (first == null) return;
        Begin(first);
        blended = first.Blend;
        Show();
    }

    /// <summary>The next time it begins as if it were new.</summary>
    protected override void OnDisabled()
    {
        (current, isRunning) = (null, false);
        Array.Clear(numbers);
        for (var i = 0; i < joints?.Length; i++)
            if (joints[i].Holder is { } holder) Used!.Slots[i].Value.Write(holder, joints[i].Rest);
    }

    protected override void OnFrame()
    {
        if (!isRunning || current is not { } clip) return;
        var passed = (IsUnscaled ? Clock.UnscaledDelta : Clock.Delta) * Speed;
        var from = time;
        time += passed;
        blended += passed;
        var isOver = time >= clip.Length;
        if (isOver) time = clip.Loops && clip.Length > 0 ? time % clip.Length : clip.Length;
        Show();
        Call(clip, from, isOver);
        if (isOver && !clip.Loops && current == clip) End(clip);
    }

    void Bind()
    {
        if (joints != null || Used is not { } motion) return;
        joints = new Joint[motion.Slots.Count];
        numbers = new int[motion.Parameters.Count];
        for (var i = 0; i < joints.Length; i++)
        {
            var (name, value) = motion.Slots[i];
            var part = name is "" or "." ? Object : Object.Find(name) ?? Object.FindDescendant(name);
            if (part == null || value.HolderOn(part) is not { } holder) continue;
            joints[i] = new() { Holder = holder, Rest = value.Read(holder) };
        }
    }

    void Unbind()
    {
        joints = null;
        current = null;
    }

    void Begin(MotionClip clip)
    {
        Bind();
        for (var i = 0; i < joints!.Length; i++)
            if (joints[i].Holder is { } holder) joints[i].Before = Used!.Slots[i].Value.Read(holder);
        (current, time, blended, isRunning, isSettled) = (clip, 0, 0, true, false);
        if (IsScattered && clip.Loops) time = ++scattered * 0.618f % 1 * clip.Length;
    }

    void Show()
    {
        var clip = current!;
        var share = blended < clip.Blend ? blended / clip.Blend : 1;
        for (var i = 0; i < joints!.Length; i++)
        {
            ref readonly var joint = ref joints[i];
            var track = clip.TrackOf(i);
            // What this clip leaves alone goes home and is free then.
            if (joint.Holder is not { } holder || track == null && isSettled) continue;
            var value = Used!.Slots[i].Value;
            var wanted = track != null ? value.Join(holder, joint.Rest, track.At(time)) : joint.Rest;
            value.Write(holder, share < 1 ? value.Mix(joint.Before, wanted, share) : wanted);
        }
        isSettled = share == 1;
    }

    void Call(MotionClip clip, float from, bool isOver)
    {
        foreach (var call in clip.Calls)
        {
            var isDue = isOver && clip.Loops ? call.Time >= from || call.Time < time : call.Time >= from && (call.Time < time || isOver);
            if (isDue) Called?.Invoke(call.Name, call.Text);
            if (current != clip) return;
        }
    }

    void End(MotionClip clip)
    {
        isRunning = false;
        var next = clip.Next is { } name ? Used!.Find(name) : clip.Number == null ? FindByNumber() : null;
        if (next != null) Begin(next);
        Finished?.Invoke(clip.Name);
    }
}
