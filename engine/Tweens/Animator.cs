using System.Numerics;

namespace Engine;

/// <summary>
/// Plays animation clips on the objects below it, and raises events on the way. Parameters and triggers select the clip, by rules in
/// the clips themselves. Objects that a clip moves but this figure doesn't have are ignored, so that different figures can share clips.
/// </summary>
public sealed class Animator : Component
{
    /// <summary>The clips to play. Clips that are written in the object's own template replace them.</summary>
    public Motion? Motion { get; set { field = value; StopAndUnbindParts(); } }
    internal OwnClips? Own { get; set { field = value; StopAndUnbindParts(); } }
    Motion? Used => Own?.Motion ?? Motion;

    /// <summary>Name of the clip that starts when the object becomes active, unless a parameter selects one.</summary>
    public string FirstClip { get; set; } = "";
    public float Speed { get; set; } = 1;
    /// <summary>Whether the animation continues while the game is paused.</summary>
    public bool IsUnscaled { get; set; }
    /// <summary>Whether looping clips start at different points, so that the figures of a crowd don't move in step.</summary>
    public bool IsScattered { get; set; }

    /// <summary>Raised when a clip reaches one of its call elements, with the element's name and text.</summary>
    public event Action<string, string>? Called;
    /// <summary>Raised with the clip's name when it reaches its end. Never raised for looping clips.</summary>
    public event Action<string>? Finished;

    public bool HasClip(string clip) => Used?.FindClip(clip) != null;
    public bool IsPlaying(string clip) => isRunning && current?.Name == clip;

    /// <summary>Starts a clip. A looping clip that is already playing isn't restarted.</summary>
    public void Play(string clip)
    {
        if (FindClip(clip) is { } found && !(found.Loops && IsPlaying(clip))) BeginClip(found);
    }

    /// <summary>Shows the first frame of a clip without playing it.</summary>
    public void ShowFirstFrame(string clip)
    {
        if (FindClip(clip) is not { } found) return;
        BeginClip(found);
        (time, blended) = (0, found.Blend);
        ApplyValues();
        isRunning = false;
    }

    /// <summary>Names of the parameters and triggers that its clips use.</summary>
    public IReadOnlyCollection<string> Parameters => Used?.Parameters ?? [];

    public int GetParameter(string parameter) => FindParameterIndex(parameter) is var at and >= 0 ? parameterValues[at] : 0;

    public void SetParameter(string parameter, int value)
    {
        if (FindParameterIndex(parameter) is not (var at and >= 0) || parameterValues[at] == value) return;
        parameterValues[at] = value;
        if (IsEffectivelyEnabled && FindClipForParameters() is { } next && next != current) BeginClip(next);
    }

    public void PlayByTrigger(string trigger)
    {
        if (FindParameterIndex(trigger) < 0 || !IsEffectivelyEnabled) return;
        foreach (var clip in Used!.Clips)
            if (clip.Trigger == trigger)
            {
                BeginClip(clip);
                return;
            }
    }

    MotionClip? FindClip(string clip)
    {
        var found = Used?.FindClip(clip);
        if (found == null) Log.Warning($"'{Object.Name}' has no clip '{clip}'.");
        return found;
    }

    int FindParameterIndex(string parameter)
    {
        BindParts();
        for (var i = 0; i < Parameters.Count; i++)
            if (Used!.Parameters[i] == parameter) return i;
        Log.Warning($"The clips of '{Object.Name}' have no parameter or trigger '{parameter}'.");
        return -1;
    }

    MotionClip? FindClipForParameters()
    {
        if (Used == null) return null;
        foreach (var clip in Used.Clips)
            if (clip.Parameter != null && parameterValues[FindParameterIndex(clip.Parameter)] == clip.Value) return clip;
        return null;
    }

    /// <summary>One animated value of one object: its value outside of all clips, and its value when the current clip started.</summary>
    struct Joint
    {
        public object? Holder;
        public Vector4 Rest, Before;
    }

    static int scattered;

    Joint[]? joints;
    int[] parameterValues = [];
    MotionClip? current;
    float time, blended;
    bool isRunning, isSettled;

    protected override void OnEnabled()
    {
        if (current != null || Used == null) return;
        BindParts();
        var first = FindClipForParameters() ?? (FirstClip.Length > 0 ? FindClip(FirstClip) : null);
        if (first != null) BeginClip(first);
    }

    /// <summary>Restores all values, so that the animation starts from the beginning when the object is shown again.</summary>
    protected override void OnDisabled()
    {
        (current, isRunning) = (null, false);
        Array.Clear(parameterValues);
        for (var i = 0; i < joints?.Length; i++)
            if (joints[i].Holder is { } holder) Used!.Slots[i].Value.WriteTo(holder, joints[i].Rest);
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
        ApplyValues();
        RaiseDueCalls(clip, from, isOver);
        if (isOver && !clip.Loops && current == clip) EndClipAndStartNext(clip);
    }

    void BindParts()
    {
        if (joints != null || Used is not { } motion) return;
        joints = new Joint[motion.Slots.Count];
        parameterValues = new int[motion.Parameters.Count];
        for (var i = 0; i < joints.Length; i++)
        {
            var (name, value) = motion.Slots[i];
            var part = name is "" or "." ? Object : Object.Find(name) ?? Object.FindDescendant(name);
            if (part == null || value.FindPropertyOwner(part) is not { } holder) continue;
            joints[i] = new() { Holder = holder, Rest = value.ReadFrom(holder) };
        }
    }

    void StopAndUnbindParts()
    {
        joints = null;
        current = null;
    }

    void BeginClip(MotionClip clip)
    {
        BindParts();
        var isFirst = current == null;
        for (var i = 0; i < joints!.Length; i++)
            if (joints[i].Holder is { } holder) joints[i].Before = Used!.Slots[i].Value.ReadFrom(holder);
        current = clip;
        time = 0;
        blended = 0;
        isRunning = true;
        isSettled = false;
        if (IsScattered && clip.Loops) time = ++scattered * 0.618f % 1 * clip.Length;
        if (!isFirst) return;
        // Show the first clip at once: there is no previous one to blend from, and a widget that moves in would be visible at its final position before.
        blended = clip.Blend;
        ApplyValues();
    }

    void ApplyValues()
    {
        var clip = current!;
        var share = blended < clip.Blend ? blended / clip.Blend : 1;
        for (var i = 0; i < joints!.Length; i++)
        {
            ref readonly var joint = ref joints[i];
            var track = clip.GetTrack(i);
            // Values that the clip doesn't animate return to their original state, and can then be changed by other code.
            if (joint.Holder is not { } holder || track == null && isSettled) continue;
            var value = Used!.Slots[i].Value;
            var wanted = track != null ? value.Combine(holder, joint.Rest, track.GetValue(time, clip.Loops)) : joint.Rest;
            value.WriteTo(holder, share < 1 ? value.Interpolate(joint.Before, wanted, share) : wanted);
        }
        isSettled = share == 1;
    }

    void RaiseDueCalls(MotionClip clip, float from, bool isOver)
    {
        foreach (var call in clip.Calls)
        {
            var isDue = isOver && clip.Loops ? call.Time >= from || call.Time < time : call.Time >= from && (call.Time < time || isOver);
            if (isDue) Called?.Invoke(call.Name, call.Text);
            if (current != clip) return;
        }
    }

    void EndClipAndStartNext(MotionClip clip)
    {
        isRunning = false;
        var next = clip.Next is { } name ? Used!.FindClip(name) : clip.Parameter == null ? FindClipForParameters() : null;
        if (next != null) BeginClip(next);
        Finished?.Invoke(clip.Name);
    }
}
