using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The faces that serve one <see cref="Font"/> at one weight, best first. A family is opened when the ones
/// before it lack a letter.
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

    public static FontFaces Get(Font font, int weight, bool isItalic)
    {
        TextWarmUp.Finish();
        if (!all.TryGetValue((font, weight, isItalic), out var faces))
            all[(font, weight, isItalic)] = faces = new(font, weight, isItalic);
        return faces;
    }

    /// <summary>The font's families changed, the default ones for all. False when nobody has used them yet.</summary>
    public static bool Forget(Font font)
    {
        TextWarmUp.Finish();
        var gone = all.Keys.Where(key => key.Font == font || font == Font.Default).ToArray();
        foreach (var key in gone) all.Remove(key);
        return gone.Length > 0;
    }

    /// <summary>Draws digits, marks and Latin letters: the first that has all letters of the running language.</summary>
    public FontFace Plain
    {
        get
        {
            var letters = LettersOf(Font.Language);
            if (plain == null || letters != plainLetters)
                (plain, plainLetters) = (ForAll(Script.Common, "A" + letters), letters);
            return plain;
        }
    }

    /// <summary>The first face that has every one of these letters, so that a word isn't drawn by two hands.</summary>
    public FontFace ForAll(Script script, ReadOnlySpan<char> letters)
    {
        if (script == Script.Latin && HasAll(Plain, letters)) return Plain;
        for (var i = 0; ; i++)
        {
            if (i == faces.Count && !OpenNext()) break;
            if (HasAll(faces[i], letters)) return faces[i];
        }
        Rune.DecodeFromUtf16(letters, out var first, out _);
        return For(first.Value);
    }

    /// <summary>The first face that has this letter; boxes when there is none.</summary>
    public FontFace For(int letter)
    {
        if (found.TryGetValue(letter, out var known)) return known;
        for (var i = 0; ; i++)
        {
            if (i == faces.Count && !OpenNext()) break;
            if (faces[i].Has(letter)) return found[letter] = faces[i];
        }
        if (SKFontManager.Default.MatchCharacter(null, style, Font.Language.Length > 0 ? [Font.Language] : null, letter) is { } match)
        {
            var face = FontFace.Open(match, style.Weight, isItalic);
            faces.Add(face);
            if (face.Has(letter)) return found[letter] = face;
        }
        if (faces.Count == 0)
        {
            if (missingScripts.Add(Script.Common))
                Log.Error("No fonts are installed: boxes stand for all letters. On Debian and Ubuntu install fonts-noto-cjk and fonts-noto-core.");
        }
        else if (missingScripts.Add(Scripts.Of(letter)))
            Log.Warning($"No installed font has the letter '{char.ConvertFromUtf32(letter)}' (U+{letter:X4}) and its like; boxes stand for them.");
        return found[letter] = FontFace.Boxes;
    }

    static bool HasAll(FontFace face, ReadOnlySpan<char> letters)
    {
        foreach (var letter in letters.EnumerateRunes())
            if (!Scripts.IsShared(letter.Value) && !face.Has(letter.Value)) return false;
        return true;
    }

    bool OpenNext()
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

    static string LettersOf(string language) => language switch
    {
        "cs" => "ěščřžťďňů",
        "pl" => "ąćęłńśźż",
        "hu" => "őű",
        "ro" => "ășț",
        "tr" => "ğışİ",
        _ => "",
    };
}
