namespace Engine;

/// <summary>
/// One playing sound. The game sets the wanted volume, and the sound thread approaches it within milliseconds, because a sudden change
/// would be heard as a click. Without a sound device the game's frames move the sound forward.
/// </summary>
sealed class Voice
{
    /// <summary>Largest change of the volume per sample.</summary>
    const float Slope = 1 / 240f;

    enum State { Free, Playing, Over }

    volatile State state;
    SoundClip clip = null!;
    double position;
    /// <summary>The wanted volume, and the current one (<c>gain</c>), which approaches it.</summary>
    float volume, gain;
    float pitch;
    bool loops;

    /// <summary>The component that controls the sound, or null for sounds from <see cref="SoundOutput.PlayOnce"/>. Used only by the game's thread.</summary>
    public SoundSource? Source;
    /// <summary>Volume and pitch with which <see cref="SoundOutput.PlayOnce"/> was called.</summary>
    public float OwnVolume, OwnPitch;
    /// <summary>Whether the sound is paused: by its source (<c>IsPaused</c>) or while another page fills the screen (<c>IsSuspended</c>).</summary>
    public bool IsPaused, IsSuspended;
    /// <summary>Whether the sound fades out and then ends.</summary>
    public bool IsFadingOut;

    public bool IsFree => state == State.Free;
    public bool IsOver => state == State.Over;
    public float Time => (float)(Volatile.Read(ref position) / clip.Rate);

    public void Start(SoundClip newClip, float at, float newVolume, float newPitch, bool isLoop)
    {
        clip = newClip;
        (IsPaused, IsSuspended, IsFadingOut) = (false, false, false);
        SetVolumePitchAndLoop(newVolume, newPitch, isLoop);
        position = ToValidNumber(at) * clip.Rate;
        if (loops && clip.Frames > 0) position %= clip.Frames;
        // Fade in if playback starts in the middle of the clip. Its beginning is silent anyway.
        gain = position == 0 ? volume : 0;
        state = position < clip.Frames ? State.Playing : State.Over;
    }

    public void SetVolumePitchAndLoop(float newVolume, float newPitch, bool isLoop) =>
        (volume, pitch, loops) = (ToValidNumber(newVolume), ToValidNumber(newPitch), isLoop);

    // Replaces negative, infinite and undefined numbers by 0, because the sound thread can't handle them.
    static float ToValidNumber(float value) => value > 0 && float.IsFinite(value) ? value : 0;

    public void Free()
    {
        Source = null;
        clip = null!;
        state = State.Free;
    }

    /// <summary>Adds the sound's samples to a buffer of alternating left and right samples.</summary>
    public void AddSamplesTo(Span<float> buffer, int rate)
    {
        if (state != State.Playing) return;
        var samples = clip.Samples;
        var (frames, right) = (clip.Frames, clip.Channels - 1);
        var isPaused = IsPaused || IsSuspended || Mixer.IsPaused;
        var step = (double)clip.Rate / rate * pitch;
        var wanted = isPaused || IsFadingOut ? 0 : volume;
        for (var i = 0; i < buffer.Length; i += 2)
        {
            gain = gain < wanted ? MathF.Min(wanted, gain + Slope) : MathF.Max(wanted, gain - Slope);
            if (gain == 0 && (isPaused || IsFadingOut))
            {
                if (IsFadingOut) state = State.Over;
                return;
            }
            var at = (int)position;
            var next = at + 1 < frames ? at + 1 : loops ? 0 : at;
            var part = (float)(position - at);
            var scale = gain / 32768;
            at *= clip.Channels;
            next *= clip.Channels;
            buffer[i] += (samples[at] + (samples[next] - samples[at]) * part) * scale;
            buffer[i + 1] += (samples[at + right] + (samples[next + right] - samples[at + right]) * part) * scale;
            if (!TryMovePosition(step)) return;
        }
    }

    /// <summary>Moves the sound forward without playing it.</summary>
    public void Advance(float seconds)
    {
        if (state != State.Playing) return;
        // If a device becomes available later, the sound fades in.
        gain = 0;
        if (IsFadingOut) state = State.Over;
        else if (!IsPaused && !IsSuspended) TryMovePosition(seconds * clip.Rate * pitch);
    }

    bool TryMovePosition(double frames)
    {
        var moved = position + frames;
        if (moved >= clip.Frames)
        {
            if (!loops)
            {
                state = State.Over;
                return false;
            }
            moved %= clip.Frames;
        }
        Volatile.Write(ref position, moved);
        return true;
    }
}
