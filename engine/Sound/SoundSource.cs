namespace Engine;

/// <summary>Plays one clip at a time. Playback ignores the time scale, also advances without a sound device, and stops when the object is hidden.</summary>
public sealed class SoundSource : Component
{
    Voice? voice;
    float start;

    public SoundClip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool Loops { get; set; }
    public bool IsMuted { get; set; }
    /// <summary>How strongly the distance to the listener reduces the volume, from 0 (not at all) to 1 (fully).</summary>
    public float Spatial { get; set; }

    /// <summary>Playback position in seconds. If set before <see cref="Play"/>, playback starts there.</summary>
    public float Time
    {
        get => voice?.Time ?? start;
        set
        {
            if (voice == null) start = value;
            else
            {
                var wasPaused = voice.IsPaused;
                StartVoice(value);
                if (voice != null) voice.IsPaused = wasPaused;
            }
        }
    }

    /// <summary>Whether the clip is playing: neither paused nor finished.</summary>
    public bool IsPlaying => voice is { IsOver: false, IsPaused: false };

    /// <summary>Plays the clip from the start, or from the <see cref="Time"/> that was set before.</summary>
    public void Play()
    {
        var from = start;
        start = 0;
        StartVoice(from);
    }

    public void Pause()
    {
        if (voice != null) voice.IsPaused = true;
    }

    public void Resume()
    {
        if (voice != null) voice.IsPaused = false;
    }

    public void Stop()
    {
        if (voice != null) (voice.IsFadingOut, voice.Source) = (true, null);
        voice = null;
        start = 0;
    }

    protected override void OnDisabled() => Stop();

    void StartVoice(float from)
    {
        Stop();
        if (Clip == null || !IsEffectivelyEnabled || Mixer.FindUnusedVoice() is not { } free) return;
        voice = free;
        free.Source = this;
        free.Start(Clip, from, Loudness, Pitch, Loops);
    }

    float Loudness => IsMuted ? 0 : Volume * SoundOutput.Volume * SoundOutput.GetDistanceVolume(this);

    internal void ApplySettingsTo(Voice own) => own.SetVolumePitchAndLoop(Loudness, Pitch, Loops);
    internal void ReleaseVoice() => voice = null;
}
