namespace Engine;

/// <summary>
/// Mixes all playing sounds. The number of voices is fixed, so that starting a sound requires neither an allocation nor a lock shared
/// with the sound thread.
/// </summary>
static class Mixer
{
    const float Ceiling = 0.97f, Recovery = 1 / 24000f;

    static float gain = 1;

    public static Voice[] Voices { get; } = [.. Enumerable.Range(0, 96).Select(static _ => new Voice())];

    /// <summary>Whether all sounds are paused, as while the window is minimised.</summary>
    public static bool IsPaused { get; set; }

    /// <summary>Pauses all sounds that are playing now, or resumes them. Sounds that start after the call aren't affected.</summary>
    public static void SuspendOrResumeVoices(bool suspend)
    {
        foreach (var voice in Voices) voice.IsSuspended = suspend && !voice.IsFree;
    }

    /// <summary>Returns an unused voice, or null if all are playing. The new sound isn't played then.</summary>
    public static Voice? FindUnusedVoice()
    {
        foreach (var voice in Voices)
            if (voice.IsFree) return voice;
        return null;
    }

    /// <summary>Fills a buffer with alternating left and right samples.</summary>
    public static void MixInto(Span<float> buffer, int rate)
    {
        buffer.Clear();
        foreach (var voice in Voices) voice.AddSamplesTo(buffer, rate);
        LimitPeaks(buffer);
    }

    /// <summary>Moves all sounds forward without playing them, for games without a sound device.</summary>
    public static void Advance(float seconds)
    {
        foreach (var voice in Voices) voice.Advance(seconds);
    }

    /// <summary>
    /// Reduces the volume while the sum of all sounds is too loud, for example during a dozen sword strokes. Samples beyond the allowed
    /// range would be distorted.
    /// </summary>
    static void LimitPeaks(Span<float> buffer)
    {
        for (var i = 0; i < buffer.Length; i += 2)
        {
            var peak = MathF.Max(MathF.Abs(buffer[i]), MathF.Abs(buffer[i + 1]));
            gain = MathF.Min(gain + (1 - gain) * Recovery, Ceiling / MathF.Max(peak, Ceiling));
            buffer[i] *= gain;
            buffer[i + 1] *= gain;
        }
    }
}
