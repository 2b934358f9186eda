namespace Engine;

/// <summary>
/// A clip on its way to the loudspeaker. The game says what it wants; whoever moves the voice (the device's
/// own thread, or the frames where there is none) gets there within milliseconds, since a jump would click.
/// </summary>
sealed class Voice
{
    const float Slope = 1 / 240f;

    enum State { Free, Playing, Over }

    volatile State state;
    SoundClip clip = null!;
    double position;
    float gain;

    /// <summary>Who started it; none for sounds that nobody steers. Of the game's thread alone.</summary>
    public SoundSource? Source;
    public float OwnVolume, OwnPitch;
    public bool IsHeld, IsSuspended, IsLeaving;
    float volume, pitch;
    bool loops;

    public bool IsFree => state == State.Free;
    public bool IsOver => state == State.Over;
    public float Time => (float)(Volatile.Read(ref position) / clip.Rate);

    public void Start(SoundClip newClip, float at, float newVolume, float newPitch, bool isLoop)
    {
        clip = newClip;
        (IsHeld, IsSuspended, IsLeaving) = (false, false, false);
        Set(newVolume, newPitch, isLoop);
        position = AtLeastNothing(at) * clip.Rate;
        if (loops && clip.Frames > 0) position %= clip.Frames;
        // A clip's own beginning is silent; its middle isn't.
        gain = position == 0 ? volume : 0;
        state = position < clip.Frames ? State.Playing : State.Over;
    }

    public void Set(float newVolume, float newPitch, bool isLoop) =>
        (volume, pitch, loops) = (AtLeastNothing(newVolume), AtLeastNothing(newPitch), isLoop);

    // The device's thread must never meet what is no number.
    static float AtLeastNothing(float value) => value > 0 && float.IsFinite(value) ? value : 0;

    public void Free()
    {
        Source = null;
        clip = null!;
        state = State.Free;
    }

    /// <summary>Adds itself to a buffer of left and right samples.</summary>
    public void Mix(Span<float> buffer, int rate)
    {
        if (state != State.Playing) return;
        var samples = clip.Samples;
        var (frames, right) = (clip.Frames, clip.Channels - 1);
        var isHeld = IsHeld || IsSuspended || Mixer.IsHeld;
        var step = (double)clip.Rate / rate * pitch;
        var wanted = isHeld || IsLeaving ? 0 : volume;
        for (var i = 0; i < buffer.Length; i += 2)
        {
            gain = gain < wanted ? MathF.Min(wanted, gain + Slope) : MathF.Max(wanted, gain - Slope);
            if (gain == 0 && (isHeld || IsLeaving))
            {
                if (IsLeaving) state = State.Over;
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
            if (!Move(step)) return;
        }
    }

    /// <summary>Lets time pass unheard.</summary>
    public void Advance(float seconds)
    {
        if (state != State.Playing) return;
        // A device that comes later begins in the middle.
        gain = 0;
        if (IsLeaving) state = State.Over;
        else if (!IsHeld && !IsSuspended) Move(seconds * clip.Rate * pitch);
    }

    bool Move(double frames)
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
