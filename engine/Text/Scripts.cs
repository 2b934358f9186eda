using HarfBuzzSharp;

namespace Engine;

/// <summary>Which writing a letter belongs to.</summary>
static class Scripts
{
    public static Script Of(int letter)
    {
        if (letter < 0x80) return char.IsAsciiLetter((char)letter) ? Script.Latin : Script.Common;
        return UnicodeFunctions.Default.GetScript(letter);
    }

    /// <summary>Digits, marks, blanks and accents: they follow the letters around them.</summary>
    public static bool IsShared(int letter)
    {
        var script = Of(letter);
        return script == Script.Common || script == Script.Inherited;
    }

    /// <summary>Written with marks above and below the letters, which need more room between lines.</summary>
    public static bool IsTall(Script script) =>
        script == Script.Thai || script == Script.Lao || script == Script.Khmer || script == Script.Myanmar ||
        script == Script.Arabic || script == Script.Devanagari || script == Script.Bengali || script == Script.Tamil;

    /// <summary>Whether a text may hold letters that run from right to left.</summary>
    public static bool MayRunLeft(ReadOnlySpan<char> text)
    {
        foreach (var c in text)
            if (c is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFEFC' or >= '\u200E' and <= '\u202E')
                return true;
        return false;
    }
}
