namespace Engine;

/// <summary>
/// Adds up all voices. Their number is fixed, so that starting a sound needs neither memory nor a lock with
/// the device's thread.
/// </summary>
static class Mixer
{
    const float Ceiling = 0.97f, Recovery = 1 / 24000f;

    static float limit = 1;

    public static Voice[] Voices { get; } = [.. Enumerable.Range(0, 96).Select(static _ => new Voice())];

    /// <summary>Everybody pauses, as while the window is hidden.</summary>
    public static bool IsHeld { get; set; }

    /// <summary>What sounds now pauses until it is taken back; what begins meanwhile is heard.</summary>
    public static void SetSuspended(bool aside)
    {
        foreach (var voice in Voices) voice.IsSuspended = aside && !voice.IsFree;
    }

    /// <summary>None when everybody plays; the caller then stays silent.</summary>
    public static Voice? FindFree()
    {
        foreach (var voice in Voices)
            if (voice.IsFree) return voice;
        return null;
    }

    /// <summary>Fills a buffer of left and right samples.</summary>
    public static void Mix(Span<float> buffer, int rate)
    {
        buffer.Clear();
        foreach (var voice in Voices) voice.Mix(buffer, rate);
        Limit(buffer);
    }

    public static void Advance(float seconds)
    {
        foreach (var voice in Voices) voice.Advance(seconds);
    }

    /// <summary>A dozen swords at once get softer together instead of breaking up.</summary>
    static void Limit(Span<float> buffer)
    {
        for (var i = 0; i < buffer.Length; i += 2)
        {
            var peak = MathF.Max(MathF.Abs(buffer[i]), MathF.Abs(buffer[i + 1]));
            limit = MathF.Min(limit + (1 - limit) * Recovery, Ceiling / MathF.Max(peak, Ceiling));
            buffer[i] *= limit;
            buffer[i + 1] *= limit;
        }
    }
}
