using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>A line of text under work: the caret, what is selected, and what keys do to both. Whole letters only.</summary>
sealed class EditedText
{
    public string Text { get; private set; } = "";
    /// <summary>The character before which the next one goes.</summary>
    public int Caret { get; private set; }
    /// <summary>The other end of the selection; the caret itself when nothing is selected.</summary>
    public int Anchor { get; private set; }
    /// <summary>In letters as the player counts them; 0 is no limit.</summary>
    public int MaximumLength { get; set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public string Selected => Text[Start..End];

    public void Set(string text)
    {
        Text = Fitting(text, MaximumLength);
        Caret = Anchor = Text.Length;
    }

    /// <summary>Writes in place of the selection, as much as there is room for.</summary>
    public void Insert(string text)
    {
        var before = Text[..Start];
        var after = Text[End..];
        var room = MaximumLength == 0 ? 0 : MaximumLength - Letters(before) - Letters(after);
        if (MaximumLength > 0 && room <= 0) text = "";
        before += Fitting(text, room);
        Text = before + after;
        Caret = Anchor = before.Length;
    }

    /// <summary>Takes the selection away, or the letter beside the caret.</summary>
    public void Delete(bool forwards)
    {
        if (Caret == Anchor) Anchor = forwards ? After(Caret) : Before(Caret);
        Insert("");
    }

    public void Step(bool forwards, bool selects)
    {
        if (Caret != Anchor && !selects) MoveTo(forwards ? End : Start, false);
        else MoveTo(forwards ? After(Caret) : Before(Caret), selects);
    }

    public void MoveTo(int place, bool selects)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!selects) Anchor = Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    public int After(int place) => place < Text.Length ? place + StringInfo.GetNextTextElementLength(Text, place) : place;

    int Before(int place)
    {
        var at = 0;
        while (After(at) < place) at = After(at);
        return at;
    }

    static int Letters(string text) => new StringInfo(text).LengthInTextElements;

    /// <summary>One line without control characters, of at most so many letters (0 for all).</summary>
    static string Fitting(string text, int most)
    {
        var line = new StringBuilder(text.Length);
        foreach (var c in text.ReplaceLineEndings(" "))
            if (!char.IsControl(c)) line.Append(c);
        text = line.ToString();
        return most > 0 && Letters(text) > most ? new StringInfo(text).SubstringByTextElements(0, most) : text;
    }
}
