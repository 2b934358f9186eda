using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The opened font files of a <see cref="Font"/> at one weight, in order of preference. The next family is opened only when the
/// previous ones don't contain a letter.
/// </summary>
sealed class FontFaces
{
    static readonly Dictionary<(Font Font, int Weight, bool IsItalic), FontFaces> all = [];
    static readonly HashSet<Script> missingScripts = [];

    readonly Font font;
    readonly SKFontStyle style;
    readonly bool isItalic;
    readonly List<FontFace> faces = [];
    readonly Dictionary<int, FontFace> found = [];
    int nextFamily;
    FontFace? plain;
    string plainLetters = "";

    FontFaces(Font font, int weight, bool isItalic)
    {
        this.font = font;
        this.isItalic = isItalic;
        style = new(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
    }

    public static FontFaces GetOrCreate(Font font, int weight, bool isItalic)
    {
        TextWarmUp.Finish();
        if (!all.TryGetValue((font, weight, isItalic), out var faces))
            all[(font, weight, isItalic)] = faces = new(font, weight, isItalic);
        return faces;
    }

    /// <summary>
    /// Discards the opened files of a font after its list of families has changed. A change of the default font affects all fonts.
    /// Returns false if none of them was in use.
    /// </summary>
    public static bool DiscardFaces(Font font)
    {
        TextWarmUp.Finish();
        var gone = all.Keys.Where(key => key.Font == font || font == Font.Default).ToArray();
        foreach (var key in gone) all.Remove(key);
        return gone.Length > 0;
    }

    /// <summary>The face for digits, punctuation and Latin letters: the first one that contains all special letters of the current language.</summary>
    public FontFace Plain
    {
        get
        {
            var letters = GetSpecialLettersOfLanguage(Font.Language);
            if (plain == null || letters != plainLetters)
                (plain, plainLetters) = (FindFaceForWord(Script.Common, "A" + letters), letters);
            return plain;
        }
    }

    /// <summary>Returns the first face that contains all of these letters, so that one word isn't drawn in two different fonts.</summary>
    public FontFace FindFaceForWord(Script script, ReadOnlySpan<char> letters)
    {
        if (script == Script.Latin && HasAllUnsharedLetters(Plain, letters)) return Plain;
        for (var i = 0; ; i++)
        {
            if (i == faces.Count && !TryOpenNextFamily()) break;
            if (HasAllUnsharedLetters(faces[i], letters)) return faces[i];
        }
        Rune.DecodeFromUtf16(letters, out var first, out _);
        return FindFaceForLetter(first.Value);
    }

    /// <summary>Returns the first face that contains a letter, or <see cref="FontFace.Boxes"/> if no installed font does.</summary>
    public FontFace FindFaceForLetter(int letter)
    {
        if (found.TryGetValue(letter, out var known)) return known;
        for (var i = 0; ; i++)
        {
            if (i == faces.Count && !TryOpenNextFamily()) break;
            if (faces[i].HasLetter(letter)) return found[letter] = faces[i];
        }
        if (SKFontManager.Default.MatchCharacter(null, style, Font.Language.Length > 0 ? [Font.Language] : null, letter) is { } match)
        {
            var face = FontFace.Open(match, style.Weight, isItalic);
            faces.Add(face);
            if (face.HasLetter(letter)) return found[letter] = face;
        }
        if (faces.Count == 0)
        {
            if (missingScripts.Add(Script.Common))
                Log.Error("No fonts are installed: boxes stand for all letters. On Debian and Ubuntu install fonts-noto-cjk and fonts-noto-core.");
        }
        else if (missingScripts.Add(Scripts.GetScriptOfLetter(letter)))
            Log.Warning($"No installed font has the letter '{char.ConvertFromUtf32(letter)}' (U+{letter:X4}) and its like; boxes stand for them.");
        return found[letter] = FontFace.Boxes;
    }

    static bool HasAllUnsharedLetters(FontFace face, ReadOnlySpan<char> letters)
    {
        foreach (var letter in letters.EnumerateRunes())
            if (!Scripts.IsLetterSharedByScripts(letter.Value) && !face.HasLetter(letter.Value)) return false;
        return true;
    }

    bool TryOpenNextFamily()
    {
        while (nextFamily < font.Families.Count + (font == Font.Default ? 0 : Font.Default.Families.Count))
        {
            var own = nextFamily < font.Families.Count;
            var family = own ? font.Families[nextFamily] : Font.Default.Families[nextFamily - font.Families.Count];
            nextFamily++;
            if (SKFontManager.Default.MatchFamily(family, style) is { } match)
            {
                faces.Add(FontFace.Open(match, style.Weight, isItalic));
                return true;
            }
            if (own && font != Font.Default && nextFamily == font.Families.Count && faces.Count == 0)
                Log.Warning($"None of the fonts {string.Join(", ", font.Families)} is installed; others stand in for them.");
        }
        return false;
    }

    static string GetSpecialLettersOfLanguage(string language) => language switch
    {
        "cs" => "ěščřžťďňů",
        "pl" => "ąćęłńśźż",
        "hu" => "őű",
        "ro" => "ășț",
        "tr" => "ğışİ",
        _ => "",
    };
}
