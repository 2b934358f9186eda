using System.Globalization;
using Packer.Models;

namespace Packer.Sounds;

/// <summary>Notes by name ("C4", "F#5", "Bb3") or in hertz; A4 has 440.</summary>
static class Pitch
{
    const string Steps = "C D EF G A B";

    public static float Hertz(string text, RecipeNode node)
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var hertz) && hertz > 0) return hertz;
        return OfKey(Key(text) ?? throw node.CreateException($"'{text}' is no note."));
    }

    /// <summary>The number of a piano key as instruments count them: C4 is 60.</summary>
    public static int? Key(string name)
    {
        var step = name.Length > 1 ? Steps.IndexOf(name[0]) : -1;
        var shift = step < 0 ? 0 : name[1] switch { '#' => 1, 'b' => -1, _ => 0 };
        if (step < 0 || name[0] == ' ' || !int.TryParse(name.AsSpan(shift == 0 ? 1 : 2), NumberStyles.None, null, out var octave)) return null;
        return 12 * (octave + 1) + step + shift;
    }

    public static float OfKey(int key) => 440 * MathF.Pow(2, (key - 69) / 12f);
}
