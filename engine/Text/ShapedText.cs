using System.Runtime.InteropServices;
using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine;

/// <summary>A glyph as the shaping library returns it. Distances are in logical units at the full font size.</summary>
struct ShapedGlyph
{
    /// <summary>Index of the character that the glyph shows, or of the first one if it combines several.</summary>
    public int Index;
    public ushort Glyph;
    public float Advance, OffsetX, OffsetY;
}

/// <summary>A sequence of characters with the same font, direction and style.</summary>
struct TextRun
{
    public int Start, End, FirstGlyph, GlyphCount, StyleIndex;
    public FontFace Face;
    public Script Script;
    public byte Level;
    public readonly bool RunsLeft => (Level & 1) != 0;
}

/// <summary>
/// Converts text to glyphs: splits it by style, direction, script and font, and shapes each part. The lists are reused, so that a label
/// that changes every frame allocates no memory.
/// </summary>
sealed class ShapedText
{
    static readonly Buffer buffer = new();
    static Language? language;
    static string languageName = "";

    readonly List<StyleChange> styles = [];
    readonly List<TextRun> runs = [];
    readonly List<ShapedGlyph> glyphs = [];
    char[] plain = [];
    byte[] levels = [];
    float[] advances = [];
    bool[] starts = [];

    public int Length { get; private set; }
    /// <summary>Font size of all text outside of size tags.</summary>
    public float Size { get; private set; }
    public ReadOnlySpan<char> Plain => plain.AsSpan(0, Length);
    public ReadOnlySpan<TextRun> Runs => CollectionsMarshal.AsSpan(runs);
    public ReadOnlySpan<ShapedGlyph> Glyphs => CollectionsMarshal.AsSpan(glyphs);
    /// <summary>Width of each character. It is 0 for characters that are drawn together with the previous one.</summary>
    public ReadOnlySpan<float> Advances => advances.AsSpan(0, Length);
    /// <summary>For each character, whether a visible letter starts there. False for accents and for the later parts of combined letters.</summary>
    public ReadOnlySpan<bool> LetterStarts => starts.AsSpan(0, Length);
    public TextStyle GetRunStyle(in TextRun run) => styles[run.StyleIndex].Style;

    public void ShapeText(ReadOnlySpan<char> text, TextStyle style, Font font, bool readsMarkup)
    {
        EnsureCapacity(text.Length);
        Size = style.Size;
        Length = readsMarkup && text.Contains('<') ? Markup.SeparateTagsFromText(text, plain, style, styles) : StoreTextWithOneStyle(text, style);
        ReplaceControlCharacters();
        runs.Clear();
        glyphs.Clear();
        Array.Clear(advances, 0, Length);
        Array.Clear(starts, 0, Length);
        if (Scripts.MayContainRightToLeft(Plain)) Icu.FindDirectionLevels(Plain, levels.AsSpan(0, Length));
        else Array.Clear(levels, 0, Length);
        SplitIntoRuns(font);
        foreach (ref var run in CollectionsMarshal.AsSpan(runs)) ShapeRun(ref run);
    }

    void EnsureCapacity(int length)
    {
        if (plain.Length >= length) return;
        length = Math.Max(16, length * 3 / 2);
        plain = new char[length];
        levels = new byte[length];
        advances = new float[length];
        starts = new bool[length];
    }

    int StoreTextWithOneStyle(ReadOnlySpan<char> text, TextStyle style)
    {
        text.CopyTo(plain);
        styles.Clear();
        styles.Add(new(0, style));
        return text.Length;
    }

    /// <summary>Replaces control characters, for which no font has a glyph, by spaces.</summary>
    void ReplaceControlCharacters()
    {
        foreach (ref var c in plain.AsSpan(0, Length))
            if (c < ' ' && c != '\n') c = c == '\r' ? '\u200B' : ' ';
    }

    void SplitIntoRuns(Font font)
    {
        for (var i = 0; i < styles.Count; i++)
        {
            var end = i + 1 < styles.Count ? styles[i + 1].Start : Length;
            var faces = FontFaces.GetOrCreate(font, styles[i].Style.Weight, styles[i].Style.IsItalic);
            for (var at = styles[i].Start; at < end;)
            {
                if (plain[at] == '\n') at++;
                else at = AddRunsOfNextScript(at, end, i, faces);
            }
        }
    }

    /// <summary>
    /// Adds the characters from <paramref name="start"/> that belong to one script and direction, including digits and punctuation
    /// among them. Returns the index after the last one.
    /// </summary>
    int AddRunsOfNextScript(int start, int limit, int styleIndex, FontFaces faces)
    {
        var script = Script.Common;
        var end = start;
        while (end < limit && plain[end] != '\n' && levels[end] == levels[start])
        {
            Rune.DecodeFromUtf16(plain.AsSpan(end, limit - end), out var letter, out var length);
            var own = Scripts.GetScriptOfLetter(letter.Value);
            if (own != Script.Common && own != Script.Inherited)
            {
                if (script == Script.Common) script = own;
                else if (script != own) break;
            }
            end += length;
        }
        var face = script == Script.Common ? faces.Plain : faces.FindFaceForWord(script, plain.AsSpan(start, end - start));
        AddRunsByFace(start, end, face, faces, new() { Script = script, Level = levels[start], StyleIndex = styleIndex });
        return end;
    }

    void AddRunsByFace(int start, int end, FontFace face, FontFaces faces, TextRun run)
    {
        // Use the same font for digits beside every script, unless this one has matching Latin letters.
        var shared = face.HasLetter('A') ? face : faces.Plain;
        run.Start = start;
        run.Face = face;
        for (var at = start; at < end;)
        {
            Rune.DecodeFromUtf16(plain.AsSpan(at, end - at), out var letter, out var length);
            if (at == start || !BelongsToPreviousLetter(letter))
            {
                var wanted = Scripts.IsLetterSharedByScripts(letter.Value) && letter.Value != ' ' ? shared : face;
                if (!wanted.HasLetter(letter.Value)) wanted = faces.FindFaceForLetter(letter.Value);
                if (wanted != run.Face)
                {
                    if (at > run.Start) runs.Add(run with { End = at });
                    run.Start = at;
                    run.Face = wanted;
                }
            }
            at += length;
        }
        runs.Add(run with { End = end });
    }

    /// <summary>Returns whether a character must be drawn in the font of the previous one, as accents, joiners and variation selectors are.</summary>
    static bool BelongsToPreviousLetter(Rune letter) =>
        Scripts.GetScriptOfLetter(letter.Value) == Script.Inherited || letter.Value is >= 0x200B and <= 0x200F or >= 0xFE00 and <= 0xFE0F;

    void ShapeRun(ref TextRun run)
    {
        run.FirstGlyph = glyphs.Count;
        var style = GetRunStyle(run);
        if (run.Face == FontFace.Boxes) AddMissingLetterBoxes(run, style.Size);
        else
        {
            buffer.ClearContents();
            buffer.ContentType = ContentType.Unicode;
            buffer.AddUtf16(Plain, run.Start, run.End - run.Start);
            buffer.Direction = run.RunsLeft ? Direction.RightToLeft : Direction.LeftToRight;
            buffer.Script = run.Script;
            buffer.Language = GetFontLanguage();
            run.Face.ShapeText(buffer);
            AddShapedGlyphs(run, style.Size);
        }
        run.GlyphCount = glyphs.Count - run.FirstGlyph;
    }

    void AddShapedGlyphs(in TextRun run, float size)
    {
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        var unit = size / run.Face.Units;
        var thickness = run.Face.Thickness * size;
        for (var i = 0; i < infos.Length; i++)
        {
            var glyph = new ShapedGlyph
            {
                Index = (int)infos[i].Cluster, Glyph = (ushort)infos[i].Codepoint,
                Advance = places[i].XAdvance * unit, OffsetX = places[i].XOffset * unit, OffsetY = places[i].YOffset * unit,
            };
            if (glyph.Advance > 0)
            {
                glyph.Advance += thickness;
                glyph.OffsetX += thickness / 2;
            }
            glyphs.Add(glyph);
            advances[glyph.Index] += glyph.Advance;
            starts[glyph.Index] = true;
        }
    }

    void AddMissingLetterBoxes(in TextRun run, float size)
    {
        for (var at = run.Start; at < run.End; at++)
        {
            if (char.IsLowSurrogate(plain[at])) continue;
            var advance = size * FontFace.BoxAdvance / FontFace.Boxes.Units;
            glyphs.Add(new() { Index = at, Glyph = plain[at] == ' ' ? FontFace.BlankBox : (ushort)0, Advance = advance });
            advances[at] = advance;
            starts[at] = true;
        }
    }

    static Language GetFontLanguage()
    {
        if (language != null && languageName == Font.Language) return language;
        languageName = Font.Language;
        return language = new(languageName.Length > 0 ? languageName : "en");
    }
}
