using HarfBuzzSharp;

namespace Engine;

/// <summary>Classifies letters by their script, such as Latin, Thai or Arabic.</summary>
static class Scripts
{
    public static Script GetScriptOfLetter(int letter)
    {
        if (letter < 0x80) return char.IsAsciiLetter((char)letter) ? Script.Latin : Script.Common;
        return UnicodeFunctions.Default.GetScript(letter);
    }

    /// <summary>
    /// Returns whether a character belongs to no single script, such as digits, punctuation, spaces and accents. These are drawn in the
    /// font of the letters around them.
    /// </summary>
    public static bool IsLetterSharedByScripts(int letter)
    {
        var script = GetScriptOfLetter(letter);
        return script == Script.Common || script == Script.Inherited;
    }

    /// <summary>Returns whether a script has marks above and below its letters, and therefore needs more space between lines.</summary>
    public static bool NeedsTallLines(Script script) =>
        script == Script.Thai || script == Script.Lao || script == Script.Khmer || script == Script.Myanmar ||
        script == Script.Arabic || script == Script.Devanagari || script == Script.Bengali || script == Script.Tamil;

    /// <summary>Returns whether a text may contain right-to-left letters.</summary>
    public static bool MayContainRightToLeft(ReadOnlySpan<char> text)
    {
        foreach (var c in text)
            if (c is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFEFC' or >= '\u200E' and <= '\u202E')
                return true;
        return false;
    }
}
