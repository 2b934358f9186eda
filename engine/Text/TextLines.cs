using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

struct TextLine
{
    public int Start, End;
    /// <summary>Where the blanks begin that a wrapped line ends with; they take no room.</summary>
    public int LastLetter;
    public float Width, Height, Size;
    /// <summary>Where it begins, once it is in its place.</summary>
    public float X;
}

/// <summary>Breaks a shaped text into lines where its writing allows it.</summary>
sealed class TextLines(ShapedText text)
{
    /// <summary>Height of a line in parts of the letters' size: the same for most scripts, so that a button looks
    /// right in each language.</summary>
    const float Usual = 1.25f, Tall = 1.5f;
    public const float Tolerance = 0.5f;

    readonly List<TextLine> lines = [];
    bool[] mayBreak = [];
    bool breaksKnown;

    public Span<TextLine> All => CollectionsMarshal.AsSpan(lines);

    /// <summary>The text is another one.</summary>
    public void Forget() => breaksKnown = false;

    /// <summary>Makes lines of at most that width and tells what they need.</summary>
    public Vector2 Break(float width, float spacing)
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

    /// <summary>Makes the lines about equally long: a single word on the last one looks lost.</summary>
    public void Balance(float width)
    {
        var (count, wasCut) = (lines.Count, CutsWords);
        var (low, high) = (width / 2, width);
        for (var i = 0; i < 6; i++)
        {
            var middle = (low + high) / 2;
            Break(middle, 1);
            if (lines.Count > count || CutsWords && !wasCut) low = middle;
            else high = middle;
        }
        Break(high, 1);
    }

    /// <summary>A word was longer than a whole line.</summary>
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
            // Blanks at the end of a line may hang over its edge.
            if (plain[i] == ' ')
            {
                blanks += advances[i];
                continue;
            }
            if (used + blanks + advances[i] > width + Tolerance && i > start)
            {
                FindBreaks();
                i = LastBreak(start, i);
                Add(start, i, isWrapped: true);
                start = i;
                (used, blanks) = (0, 0);
            }
            used += blanks + advances[i];
            blanks = 0;
        }
        Add(start, end, isWrapped: false);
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

    void Add(int start, int end, bool isWrapped)
    {
        var line = new TextLine { Start = start, End = end, LastLetter = end };
        while (isWrapped && line.LastLetter > start && text.Plain[line.LastLetter - 1] == ' ') line.LastLetter--;
        foreach (var advance in text.Advances[start..line.LastLetter]) line.Width += advance;
        foreach (var run in text.Runs)
        {
            if (run.Start >= end || run.End <= start) continue;
            var letters = text.StyleOf(run).Size;
            line.Size = MathF.Max(line.Size, letters);
            line.Height = MathF.Max(line.Height, letters * (Scripts.IsTall(run.Script) ? Tall : Usual));
        }
        if (line.Size == 0) (line.Size, line.Height) = (text.Size, text.Size * Usual);
        lines.Add(line);
    }
}
