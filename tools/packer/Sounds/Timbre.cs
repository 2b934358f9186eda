namespace Packer.Sounds;

/// <summary>A partial tone of a note: its frequency relative to the note's, its volume, and its duration relative to the note's.</summary>
readonly record struct Partial(float Ratio, float Level, float Ring);

/// <summary>
/// The sound of an instrument. Without Release, it is struck, and each partial tone decays at its own rate. With Release, it is blown or bowed:
/// notes are held at full volume and then fade within Release seconds. Strike is the volume of the noise at the beginning.
/// </summary>
sealed record Timbre(float Attack, float Release, float Strike, params Partial[] Partials)
{
    /// <summary>Exponent of the decay at which a tone has a thousandth of its volume. It reaches this at the end of its duration.</summary>
    const float Silence = 6.9f;

    bool IsHeld => Release > 0;

    /// <summary>Returns the samples of a note. Its frequency changes between two values in hertz within <paramref name="glide"/> seconds.</summary>
    public float[] RenderNote(float from, float to, float glide, float length, int rate)
    {
        var sound = new float[(int)((length + Release) * rate)];
        foreach (var partial in Partials)
            if (MathF.Max(from, to) * partial.Ratio < rate * 0.45f) AddPartial(sound, partial, from, to, glide, length, rate);
        if (Strike > 0) AddStrikeNoise(sound, from, rate);
        FadeEdges(sound, rate);
        return sound;
    }

    void AddPartial(float[] sound, Partial partial, float from, float to, float glide, float length, int rate)
    {
        var phase = 0f;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (float)i / rate;
            var level = IsHeld ? time < length ? 1 : 1 - (time - length) / Release : MathF.Exp(-Silence * time / (length * partial.Ring));
            if (level < 0.0005f) return;
            sound[i] += MathF.Sin(phase * MathF.Tau) * level * partial.Level;
            var hertz = time >= glide ? to : from * MathF.Pow(to / from, time / glide);
            phase += hertz * partial.Ratio / rate;
            phase -= MathF.Floor(phase);
        }
    }

    /// <summary>Adds a short noise to the beginning of a note: the stroke of a mallet or finger.</summary>
    void AddStrikeNoise(float[] sound, float hertz, int rate)
    {
        var knock = Noise.GenerateNoise(MathF.Min(hertz * 2.5f, 3000), MathF.Min(hertz * 1.5f, 2000), 1.5f, 0.001f, 0.03f, rate, seed: 1);
        for (var i = 0; i < Math.Min(knock.Length, sound.Length); i++) sound[i] += knock[i] * Strike;
    }

    /// <summary>Fades the beginning and the end of a note, because sudden jumps would be heard as clicks.</summary>
    void FadeEdges(float[] sound, int rate)
    {
        var (attack, end) = (Attack * rate, 0.005f * rate);
        for (var i = 0; i < sound.Length; i++)
        {
            var edge = MathF.Min(1, MathF.Min(i / attack, (sound.Length - 1 - i) / end));
            sound[i] *= edge * edge * (3 - 2 * edge);
        }
    }
}
