using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

struct TextLine
{
    public int Start, End;
    /// <summary>End of the visible text. The spaces after it, at which the line was wrapped, take up no width.</summary>
    public int LastLetter;
    public float Width, Height, Size;
    /// <summary>The x coordinate at which the line starts, set when the text is arranged.</summary>
    public float X;
}

/// <summary>Wraps a shaped text, following the line-breaking rules of its language.</summary>
sealed class TextLines(ShapedText text)
{
    /// <summary>Line height relative to the font size. Most scripts share one value, so that a button looks right in each language.</summary>
    const float Usual = 1.25f, Tall = 1.5f;
    public const float Tolerance = 0.5f;

    readonly List<TextLine> lines = [];
    bool[] mayBreak = [];
    bool breaksKnown;

    public Span<TextLine> All => CollectionsMarshal.AsSpan(lines);

    /// <summary>Discards the known line-break positions after the text has changed.</summary>
    public void DiscardBreaks() => breaksKnown = false;

    /// <summary>Wraps the text at a width and returns the size that it takes up.</summary>
    public Vector2 WrapAndMeasure(float width, float spacing)
    {
        lines.Clear();
        var plain = text.Plain;
        for (int start = 0, end = -1; end < plain.Length; start = end + 1)
        {
            end = plain[start..].IndexOf('\n');
            end = end < 0 ? plain.Length : start + end;
            BreakParagraph(start, end, width);
        }
        var need = Vector2.Zero;
        foreach (var line in lines) need = new(MathF.Max(need.X, line.Width), need.Y + line.Height * spacing);
        return need;
    }

    /// <summary>Distributes the text evenly over its lines, because a single word on the last line looks wrong.</summary>
    public void BalanceLines(float width)
    {
        var (count, wasCut) = (lines.Count, CutsWords);
        var (low, high) = (width / 2, width);
        for (var i = 0; i < 6; i++)
        {
            var middle = (low + high) / 2;
            WrapAndMeasure(middle, 1);
            if (lines.Count > count || CutsWords && !wasCut) low = middle;
            else high = middle;
        }
        WrapAndMeasure(high, 1);
    }

    /// <summary>Whether a line ends within a word, because the word is longer than the line.</summary>
    public bool CutsWords
    {
        get
        {
            foreach (var line in lines)
                if (line.End < text.Length && text.Plain[line.End] != '\n' && !mayBreak[line.End]) return true;
            return false;
        }
    }

    void BreakParagraph(int start, int end, float width)
    {
        var plain = text.Plain;
        var advances = text.Advances;
        var (used, blanks) = (0f, 0f);
        for (var i = start; i < end; i++)
        {
            // Spaces at the end of a line may exceed its width.
            if (plain[i] == ' ')
            {
                blanks += advances[i];
                continue;
            }
            if (used + blanks + advances[i] > width + Tolerance && i > start)
            {
                UpdateBreakPositions();
                i = FindLastBreakOrSplit(start, i);
                AddLine(start, i, isWrapped: true);
                start = i;
                (used, blanks) = (0, 0);
            }
            used += blanks + advances[i];
            blanks = 0;
        }
        AddLine(start, end, isWrapped: false);
    }

    /// <summary>Returns the last index up to <paramref name="at"/> where the line may break. If there is none, the word is split between two letters.</summary>
    int FindLastBreakOrSplit(int start, int at)
    {
        for (var i = at; i > start; i--)
            if (mayBreak[i]) return i;
        while (at > start + 1 && !text.LetterStarts[at]) at--;
        return at;
    }

    void UpdateBreakPositions()
    {
        if (breaksKnown) return;
        breaksKnown = true;
        if (mayBreak.Length < text.Length) mayBreak = new bool[text.Length * 3 / 2];
        Icu.FindLineBreaks(text.Plain, mayBreak.AsSpan(0, text.Length));
        // Korean could break after every syllable, but reads better if lines break only at spaces.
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
            var letters = text.GetRunStyle(run).Size;
            line.Size = MathF.Max(line.Size, letters);
            line.Height = MathF.Max(line.Height, letters * (Scripts.NeedsTallLines(run.Script) ? Tall : Usual));
        }
        if (line.Size == 0) (line.Size, line.Height) = (text.Size, text.Size * Usual);
        lines.Add(line);
    }
}
