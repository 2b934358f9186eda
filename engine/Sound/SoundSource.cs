namespace Engine;

/// <summary>
/// Plays one clip at a time. Time passes for it even without a sound device or window, and whatever the
/// time scale. It falls silent when its object does.
/// </summary>
public sealed class SoundSource : Component
{
    Voice? voice;
    float start;

    public SoundClip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool Loops { get; set; }
    public bool IsMuted { get; set; }
    /// <summary>0 sounds the same everywhere, 1 gets softer with the distance to the listener.</summary>
    public float Spatial { get; set; }

    /// <summary>Seconds from the clip's beginning. Set before <see cref="Play"/>, it is where playing begins.</summary>
    public float Time
    {
        get => voice?.Time ?? start;
        set
        {
            if (voice == null) start = value;
            else
            {
                var wasHeld = voice.IsHeld;
                Begin(value);
                if (voice != null) voice.IsHeld = wasHeld;
            }
        }
    }

    /// <summary>Neither at its end nor paused.</summary>
    public bool IsPlaying => voice is { IsOver: false, IsHeld: false };

    /// <summary>Begins, or begins anew.</summary>
    public void Play()
    {
        var from = start;
        start = 0;
        Begin(from);
    }

    public void Pause()
    {
        if (voice != null) voice.IsHeld = true;
    }

    public void Resume()
    {
        if (voice != null) voice.IsHeld = false;
    }

    public void Stop()
    {
        if (voice != null) (voice.IsLeaving, voice.Source) = (true, null);
        voice = null;
        start = 0;
    }

    protected override void OnDisabled() => Stop();

    void Begin(float from)
    {
        Stop();
        if (Clip == null || !IsEffectivelyEnabled || Mixer.FindFree() is not { } free) return;
        voice = free;
        free.Source = this;
        free.Start(Clip, from, Loudness, Pitch, Loops);
    }

    float Loudness => IsMuted ? 0 : Volume * SoundOutput.Volume * SoundOutput.Nearness(this);

    internal void ApplyTo(Voice own) => own.Set(Loudness, Pitch, Loops);
    internal void Forget() => voice = null;
}
