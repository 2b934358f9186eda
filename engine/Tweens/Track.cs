using System.Numerics;

namespace Engine;

/// <summary>The keyframes of one value, such as "0: 0 0 0, 0.2 back-out: 0 0.5 0, 0.4: 0 0 0".</summary>
sealed class Track
{
    readonly record struct Key(float Time, Ease Ease, Vector4 Value);

    readonly Key[] keys;
    readonly bool jumps;

    Track(Key[] keys, bool jumps) => (this.keys, this.jumps) = (keys, jumps);

    public float Length => keys[^1].Time;

    public static Track ParseTrack(string text, Type type)
    {
        var keys = TextValue.Split(text).Select(key => ReadKey(key, type)).ToArray();
        if (keys.Length == 0) throw new FormatException("There are no keys.");
        for (var i = 1; i < keys.Length; i++)
            if (keys[i].Time <= keys[i - 1].Time) throw new FormatException($"The key at {keys[i].Time} comes after a later one.");
        return new(keys, jumps: type == typeof(bool));
    }

    /// <summary>Reads one keyframe: its time, optionally the easing curve that leads to it, and the value.</summary>
    static Key ReadKey(string text, Type type)
    {
        var colon = text.IndexOf(':');
        if (colon < 0) throw new FormatException($"'{text}' is not a key such as '0.5: 1' or '0.5 back-out: 1'.");
        var head = text[..colon].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (head.Length is 0 or > 2) throw new FormatException($"'{text[..colon]}' is not a time with an ease.");
        return new(TextValue.ParseAs<float>(head[0]), head.Length > 1 ? TextValue.ParseAs<Ease>(head[1]) : Ease.SineInOut,
            ReadValue(text[(colon + 1)..].Trim(), type));
    }

    static Vector4 ReadValue(string text, Type type) => TextValue.ParseAs(type, text) switch
    {
        float v => new(v),
        int v => new(v),
        bool v => new(v ? 1 : 0),
        Vector2 v => new(v, 0, 0),
        // W marks a single number, which means another axis for rotations. Zero isn't marked: it means no rotation, and often precedes "0 0 30".
        Vector3 v => new(v, v == Vector3.Zero || text.Contains(' ') ? 0 : 1),
        Colour v => v.ToVector(),
        var other => throw new FormatException($"A {other.GetType().Name.ToLowerInvariant()} can't be moved."),
    };

    /// <summary>
    /// Returns the value at a time. If the track repeats, it starts again after its last key. Flags keep their last value instead, which would otherwise never
    /// be used.
    /// </summary>
    public Vector4 GetValue(float time, bool repeats)
    {
        if (repeats && !jumps && Length > 0) time %= Length;
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        ref readonly var from = ref keys[next - 1];
        if (next == keys.Length || jumps) return from.Value;
        ref readonly var to = ref keys[next];
        return Vector4.Lerp(from.Value, to.Value, to.Ease.GetProgress((time - from.Time) / (to.Time - from.Time)));
    }
}
