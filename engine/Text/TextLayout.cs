using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A glyph in its place: the origin on its baseline, in the space of the label's rectangle.</summary>
struct PlacedGlyph
{
    public FontFace Face;
    public ushort Glyph;
    public int Index;
    public Vector2 Position;
    /// <summary>Where its room begins and how wide it is; marks have none.</summary>
    public float Left, Advance;
    public float Size;
    public Colour? Colour;
    public bool RunsLeft;
}

struct TextLine
{
    public int Start, End;
    /// <summary>Where the blanks begin that a wrapped line ends with; they take no room.</summary>
    public int LastLetter;
    public float Width, Height, Size;
    /// <summary>Where it begins, once it is in its place.</summary>
    public float X;
}

/// <summary>Where a text stands, beside the text itself.</summary>
readonly record struct TextFrame(Vector2 Min, Vector2 Size, TextAlign Align, TextPlace Place, bool Wraps, float LineSpacing, float Smallest);

/// <summary>Breaks a shaped text into lines, shrinks them until they fit, and puts every glyph in its place.</summary>
sealed class TextLayout
{
    /// <summary>Height of a line and its baseline below the middle, in parts of the letters' size: the same for
    /// every script, so that a button looks right in each language.</summary>
    const float LineHeight = 1.25f, TallLineHeight = 1.5f, BelowMiddle = 0.36f;
    const float Tolerance = 0.5f;

    readonly ShapedText text = new();
    readonly List<TextLine> lines = [];
    readonly List<PlacedGlyph> glyphs = [];
    readonly List<int> order = [];
    bool[] mayBreak = [];
    bool breaksKnown;
    float size;

    public ReadOnlySpan<PlacedGlyph> Glyphs => CollectionsMarshal.AsSpan(glyphs);
    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(lines);
    public ReadOnlySpan<char> Plain => text.Plain;
    /// <summary>How much smaller than wanted the letters became.</summary>
    public float Scale { get; private set; } = 1;

    public void Shape(ReadOnlySpan<char> source, TextStyle style, Font font, bool readsMarkup)
    {
        text.Shape(source, style, font, readsMarkup);
        size = style.Size;
        breaksKnown = false;
    }

    /// <summary>Width and height at full size, in lines of at most that width.</summary>
    public Vector2 Measure(float width, float lineSpacing)
    {
        BreakLines(width);
        var need = Vector2.Zero;
        foreach (var line in lines) need = new(MathF.Max(need.X, line.Width), need.Y + line.Height * lineSpacing);
        return need;
    }

    public void Arrange(in TextFrame frame)
    {
        Scale = FindScale(frame);
        var width = frame.Wraps ? frame.Size.X / Scale : float.MaxValue;
        var height = Measure(width, frame.LineSpacing).Y * Scale;
        if (frame.Align == TextAlign.Centre && lines.Count > 1 && frame.Wraps) Balance(width);
        glyphs.Clear();
        var top = frame.Min.Y + frame.Place switch
        {
            TextPlace.Top => frame.Size.Y,
            TextPlace.Middle => (frame.Size.Y + height) / 2,
            _ => height,
        };
        foreach (ref var line in CollectionsMarshal.AsSpan(lines))
        {
            var lineHeight = line.Height * frame.LineSpacing * Scale;
            var free = frame.Size.X - line.Width * Scale;
            line.X = Snap(frame.Min.X + frame.Align switch { TextAlign.Left => 0, TextAlign.Centre => free / 2, _ => free });
            Place(line, new(line.X, Snap(top - lineHeight / 2 - BelowMiddle * line.Size * Scale)));
            top -= lineHeight;
        }
    }

    /// <summary>To a whole pixel, where letters are sharpest.</summary>
    static float Snap(float place) => MathF.Round(place * GlyphAtlas.Sharpness) / GlyphAtlas.Sharpness;

    public bool IsLetterStart(int index) => text.LetterStarts[index];

    /// <summary>The edge before a character, on the side from which it is read.</summary>
    public float PlaceOf(int index)
    {
        var drawn = -1;
        foreach (var glyph in glyphs)
            if (glyph.Index <= index) drawn = Math.Max(drawn, glyph.Index);
        var (left, right, runsLeft) = (float.MaxValue, float.MinValue, false);
        foreach (var glyph in glyphs)
            if (glyph.Index == drawn)
                (left, right, runsLeft) = (MathF.Min(left, glyph.Left), MathF.Max(right, glyph.Left + glyph.Advance), glyph.RunsLeft);
        if (drawn < 0) return lines[0].X;
        return drawn == index != runsLeft ? left : right;
    }

    float FindScale(in TextFrame frame)
    {
        var least = MathF.Min(1, frame.Smallest / size);
        if (least <= 0 || least == 1 || Fits(frame, 1)) return 1;
        if (!frame.Wraps) return Math.Clamp(frame.Size.X / Measure(float.MaxValue, 1).X, least, 1);
        float low = least, high = 1;
        for (var i = 0; i < 6; i++)
        {
            var middle = (low + high) / 2;
            if (Fits(frame, middle)) low = middle;
            else high = middle;
        }
        return low;
    }

    /// <summary>Makes centred lines about equally long: a single word on the last one looks lost.</summary>
    void Balance(float width)
    {
        var (count, isCut) = (lines.Count, CutsWords);
        var (low, high) = (width / 2, width);
        for (var i = 0; i < 6; i++)
        {
            var middle = (low + high) / 2;
            BreakLines(middle);
            if (lines.Count > count || CutsWords && !isCut) low = middle;
            else high = middle;
        }
        BreakLines(high);
    }

    bool CutsWords
    {
        get
        {
            foreach (var line in lines)
                if (line.End < text.Length && text.Plain[line.End] != '\n' && !mayBreak[line.End]) return true;
            return false;
        }
    }

    /// <summary>A text of one line may be lower than its letters; a word must never be cut.</summary>
    bool Fits(in TextFrame frame, float scale)
    {
        var need = Measure(frame.Wraps ? frame.Size.X / scale : float.MaxValue, frame.LineSpacing) * scale;
        if (need.X > frame.Size.X + Tolerance) return false;
        if (!frame.Wraps) return true;
        return !CutsWords && (lines.Count == 1 || need.Y <= frame.Size.Y + Tolerance);
    }

    void BreakLines(float width)
    {
        lines.Clear();
        var plain = text.Plain;
        for (var start = 0; ;)
        {
            var end = plain[start..].IndexOf('\n');
            end = end < 0 ? plain.Length : start + end;
            BreakParagraph(start, end, width);
            if (end == plain.Length) return;
            start = end + 1;
        }
    }

    void BreakParagraph(int start, int end, float width)
    {
        var plain = text.Plain;
        var advances = text.Advances;
        var (used, blanks, lastBreak) = (0f, 0f, start);
        for (var i = start; i < end; i++)
        {
            // Blanks at the end of a line may hang over its edge.
            if (plain[i] == ' ')
            {
                blanks += advances[i];
                continue;
            }
            if (used + blanks + advances[i] > width + Tolerance && i > start)
            {
                FindBreaks();
                lastBreak = LastBreak(start, i);
                AddLine(start, lastBreak, isWrapped: true);
                start = i = lastBreak;
                (used, blanks) = (0, 0);
            }
            used += blanks + advances[i];
            blanks = 0;
        }
        AddLine(start, end, isWrapped: false);
    }

    /// <summary>The last place up to here where the line may end; within a word when it has no other.</summary>
    int LastBreak(int start, int at)
    {
        for (var i = at; i > start; i--)
            if (mayBreak[i]) return i;
        while (at > start + 1 && !text.LetterStarts[at]) at--;
        return at;
    }

    void FindBreaks()
    {
        if (breaksKnown) return;
        breaksKnown = true;
        if (mayBreak.Length < text.Length) mayBreak = new bool[text.Length * 3 / 2];
        Icu.GetBreaks(text.Plain, mayBreak.AsSpan(0, text.Length));
        // Korean is written with blanks between words, and reads better when only they break.
        for (var i = 1; i < text.Length; i++)
            if (text.Plain[i - 1] is >= '가' and <= '힣' && text.Plain[i] is >= '가' and <= '힣') mayBreak[i] = false;
    }

    void AddLine(int start, int end, bool isWrapped)
    {
        var line = new TextLine { Start = start, End = end, LastLetter = end };
        while (isWrapped && line.LastLetter > start && text.Plain[line.LastLetter - 1] == ' ') line.LastLetter--;
        foreach (var advance in text.Advances[start..line.LastLetter]) line.Width += advance;
        foreach (var run in text.Runs)
        {
            if (run.Start >= end || run.End <= start) continue;
            var letters = text.StyleOf(run).Size;
            line.Size = MathF.Max(line.Size, letters);
            line.Height = MathF.Max(line.Height, letters * (Scripts.IsTall(run.Script) ? TallLineHeight : LineHeight));
        }
        if (line.Size == 0) (line.Size, line.Height) = (size, size * LineHeight);
        lines.Add(line);
    }

    void Place(in TextLine line, Vector2 at)
    {
        Order(line);
        foreach (var index in order)
        {
            ref readonly var run = ref text.Runs[index];
            var style = text.StyleOf(run);
            foreach (ref readonly var glyph in text.Glyphs.Slice(run.FirstGlyph, run.GlyphCount))
            {
                if (glyph.Index < line.Start || glyph.Index >= line.LastLetter) continue;
                glyphs.Add(new()
                {
                    Face = run.Face, Glyph = glyph.Glyph, Index = glyph.Index, Colour = style.Colour, RunsLeft = run.RunsLeft,
                    Position = at + new Vector2(glyph.OffsetX, glyph.OffsetY) * Scale, Size = style.Size * Scale,
                    Left = at.X, Advance = glyph.Advance * Scale,
                });
                at.X += glyph.Advance * Scale;
            }
        }
    }

    /// <summary>The line's runs from left to right: from the deepest level up, every stretch that deep is turned round.</summary>
    void Order(in TextLine line)
    {
        order.Clear();
        byte deepest = 0;
        for (var i = 0; i < text.Runs.Length; i++)
        {
            var run = text.Runs[i];
            if (run.Start >= line.End || run.End <= line.Start) continue;
            order.Add(i);
            deepest = Math.Max(deepest, run.Level);
        }
        for (var level = deepest; level > 0; level--)
            for (var i = 0; i < order.Count; i++)
            {
                var end = i;
                while (end < order.Count && text.Runs[order[end]].Level >= level) end++;
                if (end - i > 1) order.Reverse(i, end - i);
                i = end;
            }
    }
}
