using System.Globalization;
using Packer.Models;

namespace Packer.Sounds;

/// <summary>Converts notes such as "C4", "F#5" or "Bb3" to frequencies. A4 is 440 Hz.</summary>
static class Pitch
{
    const string Steps = "C D EF G A B";

    public static float ParseFrequency(string text, RecipeNode node)
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var hertz) && hertz > 0) return hertz;
        return GetFrequency(ParseNoteName(text) ?? throw node.CreateException($"'{text}' is not a note."));
    }

    /// <summary>Returns the MIDI number of a note, or null if the name is invalid. C4 is 60.</summary>
    public static int? ParseNoteName(string name)
    {
        var step = name.Length > 1 ? Steps.IndexOf(name[0]) : -1;
        var shift = step < 0 ? 0 : name[1] switch { '#' => 1, 'b' => -1, _ => 0 };
        if (step < 0 || name[0] == ' ' || !int.TryParse(name.AsSpan(shift == 0 ? 1 : 2), NumberStyles.None, null, out var octave)) return null;
        return 12 * (octave + 1) + step + shift;
    }

    public static float GetFrequency(int key) => 440 * MathF.Pow(2, (key - 69) / 12f);
}
