using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Shrinks a text until it fits into its label, and calculates the position of each glyph.</summary>
sealed class TextLayout
{
    /// <summary>Distance from the middle of a line down to its baseline, relative to the font size.</summary>
    const float BelowMiddle = 0.36f;

    readonly ShapedText text = new();
    readonly TextLines lines;
    readonly List<PlacedGlyph> glyphs = [];
    readonly List<int> order = [];

    public TextLayout() => lines = new(text);

    public ReadOnlySpan<PlacedGlyph> Glyphs => CollectionsMarshal.AsSpan(glyphs);
    public ReadOnlySpan<TextLine> Lines => lines.All;
    /// <summary>Factor by which the text was shrunk to fit. 1 is its full size.</summary>
    public float Scale { get; private set; } = 1;

    public void ShapeText(ReadOnlySpan<char> source, TextStyle style, Font font, bool readsMarkup)
    {
        text.ShapeText(source, style, font, readsMarkup);
        lines.DiscardBreaks();
    }

    /// <summary>Returns the size of the text at its full font size, wrapped at the given width.</summary>
    public Vector2 WrapAndMeasure(float width, float spacing) => lines.WrapAndMeasure(width, spacing);

    public void ArrangeGlyphs(in TextFrame frame)
    {
        Scale = FindFittingScale(frame);
        var width = frame.Wraps ? frame.Size.X / Scale : float.MaxValue;
        var height = WrapAndMeasure(width, frame.LineSpacing).Y * Scale;
        if (frame.Align == TextAlign.Centre && lines.All.Length > 1 && frame.Wraps) lines.BalanceLines(width);
        glyphs.Clear();
        var top = frame.Min.Y + frame.Place switch
        {
            TextPlace.Top => frame.Size.Y,
            TextPlace.Middle => (frame.Size.Y + height) / 2,
            _ => height,
        };
        foreach (ref var line in lines.All)
        {
            var lineHeight = line.Height * frame.LineSpacing * Scale;
            var free = frame.Size.X - line.Width * Scale;
            line.X = RoundToPixel(frame.Min.X + frame.Align switch { TextAlign.Left => 0, TextAlign.Centre => free / 2, _ => free });
            PlaceLine(line, new(line.X, RoundToPixel(top - lineHeight / 2 - BelowMiddle * line.Size * Scale)));
            top -= lineHeight;
        }
    }

    /// <summary>Rounds a coordinate to a whole pixel, because letters are sharpest there.</summary>
    static float RoundToPixel(float place) => MathF.Round(place * GlyphAtlas.Sharpness) / GlyphAtlas.Sharpness;

    public bool IsLetterStart(int index) => text.LetterStarts[index];

    /// <summary>Returns the x coordinate at which a character starts. For right-to-left letters that is their right edge.</summary>
    public float GetCharacterX(int index)
    {
        var drawn = -1;
        foreach (var glyph in glyphs)
            if (glyph.Index <= index) drawn = Math.Max(drawn, glyph.Index);
        if (drawn < 0) return lines.All[0].X;
        var (left, right, runsLeft) = (float.MaxValue, float.MinValue, false);
        foreach (var glyph in glyphs)
            if (glyph.Index == drawn)
                (left, right, runsLeft) = (MathF.Min(left, glyph.Left), MathF.Max(right, glyph.Left + glyph.Advance), glyph.RunsLeft);
        var (start, end) = runsLeft ? (right, left) : (left, right);
        // A character without a glyph, such as the end of the text, starts where the previous letter ends.
        return drawn == index ? start : end;
    }

    float FindFittingScale(in TextFrame frame)
    {
        var least = MathF.Min(1, frame.Smallest / text.Size);
        if (least <= 0 || least == 1 || FitsAtScale(frame, 1)) return 1;
        if (!frame.Wraps) return Math.Clamp(frame.Size.X / WrapAndMeasure(float.MaxValue, 1).X, least, 1);
        float low = least, high = 1;
        for (var i = 0; i < 6; i++)
        {
            var middle = (low + high) / 2;
            if (FitsAtScale(frame, middle)) low = middle;
            else high = middle;
        }
        return low;
    }

    /// <summary>Returns whether the text fits at this scale. A single line may be higher than the label, but no word may be split.</summary>
    bool FitsAtScale(in TextFrame frame, float scale)
    {
        var need = WrapAndMeasure(frame.Wraps ? frame.Size.X / scale : float.MaxValue, frame.LineSpacing) * scale;
        if (need.X > frame.Size.X + TextLines.Tolerance) return false;
        if (!frame.Wraps) return true;
        return !lines.CutsWords && (lines.All.Length == 1 || need.Y <= frame.Size.Y + TextLines.Tolerance);
    }

    void PlaceLine(in TextLine line, Vector2 at)
    {
        SortRunsLeftToRight(line);
        foreach (var index in order)
        {
            ref readonly var run = ref text.Runs[index];
            var style = text.GetRunStyle(run);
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

    /// <summary>
    /// Sorts the runs of a line from left to right. Starting with the most deeply nested text direction, each sequence of runs at that
    /// level or deeper is reversed.
    /// </summary>
    void SortRunsLeftToRight(in TextLine line)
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
