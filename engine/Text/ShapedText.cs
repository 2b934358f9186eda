using System.Runtime.InteropServices;
using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine;

/// <summary>A glyph in the order of its run; lengths in logical units at full size.</summary>
struct ShapedGlyph
{
    /// <summary>The character it stands for, the first of several.</summary>
    public int Index;
    public ushort Glyph;
    public float Advance, OffsetX, OffsetY;
}

/// <summary>Characters side by side that one face draws in one direction and style.</summary>
struct TextRun
{
    public int Start, End, FirstGlyph, GlyphCount, Style;
    public FontFace Face;
    public Script Script;
    public byte Level;
    public readonly bool RunsLeft => (Level & 1) != 0;
}

/// <summary>
/// A text turned into glyphs: split by style, direction, script and face, then shaped. Its lists are kept
/// for the next text, so that a label that changes every frame allocates nothing.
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
    /// <summary>Of letters that no mark makes larger or smaller.</summary>
    public float Size { get; private set; }
    public ReadOnlySpan<char> Plain => plain.AsSpan(0, Length);
    public ReadOnlySpan<TextRun> Runs => CollectionsMarshal.AsSpan(runs);
    public ReadOnlySpan<ShapedGlyph> Glyphs => CollectionsMarshal.AsSpan(glyphs);
    /// <summary>The width of each character; one that is drawn together with the one before it has none.</summary>
    public ReadOnlySpan<float> Advances => advances.AsSpan(0, Length);
    /// <summary>Where a letter begins, marks and joined letters left out.</summary>
    public ReadOnlySpan<bool> LetterStarts => starts.AsSpan(0, Length);
    public TextStyle StyleOf(in TextRun run) => styles[run.Style].Style;

    public void Shape(ReadOnlySpan<char> text, TextStyle style, Font font, bool readsMarkup)
    {
        Prepare(text.Length);
        Size = style.Size;
        Length = readsMarkup && text.Contains('<') ? Markup.Read(text, plain, style, styles) : Copy(text, style);
        Clean();
        runs.Clear();
        glyphs.Clear();
        Array.Clear(advances, 0, Length);
        Array.Clear(starts, 0, Length);
        if (Scripts.MayRunLeft(Plain)) Icu.GetLevels(Plain, levels.AsSpan(0, Length));
        else Array.Clear(levels, 0, Length);
        SplitByStyle(font);
        foreach (ref var run in CollectionsMarshal.AsSpan(runs)) Shape(ref run);
    }

    void Prepare(int length)
    {
        if (plain.Length >= length) return;
        length = Math.Max(16, length * 3 / 2);
        plain = new char[length];
        levels = new byte[length];
        advances = new float[length];
        starts = new bool[length];
    }

    int Copy(ReadOnlySpan<char> text, TextStyle style)
    {
        text.CopyTo(plain);
        styles.Clear();
        styles.Add(new(0, style));
        return text.Length;
    }

    /// <summary>Tabulators and the like have no letter in any font.</summary>
    void Clean()
    {
        foreach (ref var c in plain.AsSpan(0, Length))
            if (c < ' ' && c != '\n') c = c == '\r' ? '\u200B' : ' ';
    }

    void SplitByStyle(Font font)
    {
        for (var i = 0; i < styles.Count; i++)
        {
            var end = i + 1 < styles.Count ? styles[i + 1].Start : Length;
            var faces = FontFaces.Get(font, styles[i].Style.Weight, styles[i].Style.IsItalic);
            for (var at = styles[i].Start; at < end;)
            {
                if (plain[at] == '\n') at++;
                else at = SplitByScript(at, end, i, faces);
            }
        }
    }

    /// <summary>Takes one stretch of one script and direction, with the digits and marks that follow it.</summary>
    int SplitByScript(int start, int most, int style, FontFaces faces)
    {
        var script = Script.Common;
        var end = start;
        while (end < most && plain[end] != '\n' && levels[end] == levels[start])
        {
            Rune.DecodeFromUtf16(plain.AsSpan(end, most - end), out var letter, out var length);
            var own = Scripts.Of(letter.Value);
            if (own != Script.Common && own != Script.Inherited)
            {
                if (script == Script.Common) script = own;
                else if (script != own) break;
            }
            end += length;
        }
        var face = script == Script.Common ? faces.Plain : faces.ForAll(script, plain.AsSpan(start, end - start));
        SplitByFace(start, end, face, faces, new() { Script = script, Level = levels[start], Style = style });
        return end;
    }

    void SplitByFace(int start, int end, FontFace face, FontFaces faces, TextRun run)
    {
        // Digits look the same everywhere, unless the face has Latin letters of its own to match.
        var shared = face.Has('A') ? face : faces.Plain;
        run.Start = start;
        run.Face = face;
        for (var at = start; at < end;)
        {
            Rune.DecodeFromUtf16(plain.AsSpan(at, end - at), out var letter, out var length);
            if (at == start || !StaysWithLast(letter))
            {
                var wanted = Scripts.IsShared(letter.Value) && letter.Value != ' ' ? shared : face;
                if (!wanted.Has(letter.Value)) wanted = faces.For(letter.Value);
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

    /// <summary>Accents, joiners and variation selectors are drawn by the face of their letter.</summary>
    static bool StaysWithLast(Rune letter) =>
        Scripts.Of(letter.Value) == Script.Inherited || letter.Value is >= 0x200B and <= 0x200F or >= 0xFE00 and <= 0xFE0F;

    void Shape(ref TextRun run)
    {
        run.FirstGlyph = glyphs.Count;
        var style = StyleOf(run);
        if (run.Face == FontFace.Boxes) AddBoxes(run, style.Size);
        else
        {
            buffer.ClearContents();
            buffer.ContentType = ContentType.Unicode;
            buffer.AddUtf16(Plain, run.Start, run.End - run.Start);
            buffer.Direction = run.RunsLeft ? Direction.RightToLeft : Direction.LeftToRight;
            buffer.Script = run.Script;
            buffer.Language = CurrentLanguage();
            run.Face.Shape(buffer);
            AddShaped(run, style.Size);
        }
        run.GlyphCount = glyphs.Count - run.FirstGlyph;
    }

    void AddShaped(in TextRun run, float size)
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

    void AddBoxes(in TextRun run, float size)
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

    static Language CurrentLanguage()
    {
        if (language != null && languageName == Font.Language) return language;
        languageName = Font.Language;
        return language = new(languageName.Length > 0 ? languageName : "en");
    }
}
