namespace Engine;

// For those who write into a label of one line: where its characters are.
public partial class Label
{
    float scroll;

    /// <summary>The edge before a character, in the label's own space. After the last one it is the end of the text.</summary>
    internal float PlaceOf(int index) => Arranged.PlaceOf(index);

    /// <summary>The character whose front edge is nearest.</summary>
    internal int IndexAt(float x)
    {
        var arranged = Arranged;
        var (best, distance) = (0, float.MaxValue);
        for (var i = 0; i <= length; i++)
        {
            if (i < length && !arranged.IsLetterStart(i)) continue;
            var away = MathF.Abs(arranged.PlaceOf(i) - x);
            if (away < distance) (best, distance) = (i, away);
        }
        return best;
    }

    /// <summary>Moves a text that is too long within its rectangle, until a character can be seen.</summary>
    internal void ScrollTo(int index)
    {
        var (min, max) = (Area.Min.X, Area.Max.X);
        var line = Arranged.Lines[0];
        var (start, end) = (line.X, line.X + line.Width * Arranged.Scale);
        var before = scroll;
        if (end - start <= max - min) scroll = 0;
        else
        {
            var place = PlaceOf(index);
            if (place < min) scroll -= MathF.Ceiling(min - place);
            else if (place > max) scroll += MathF.Ceiling(place - max);
            else if (end < max) scroll -= MathF.Min(max - end, min - start);
        }
        if (scroll != before) MarkChanged();
    }

    protected internal override void Cut(ref Clip clip)
    {
        if (scroll != 0) Mask.Cut(ref clip, Area.BoundsOnScreen(Canvas.CameraOf(Object)), 0);
    }
}
