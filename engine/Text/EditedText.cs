using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// The text of an input field while the player edits it, with its caret and selection. Letters that consist of several characters are
/// never split.
/// </summary>
sealed class EditedText
{
    public string Text { get; private set; } = "";
    /// <summary>Index of the character before which the next one is inserted.</summary>
    public int Caret { get; private set; }
    /// <summary>Index of the other end of the selection. Equal to <see cref="Caret"/> if nothing is selected.</summary>
    public int Anchor { get; private set; }
    /// <summary>The largest number of visible letters, or 0 for no limit.</summary>
    public int MaximumLength { get; set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public string Selected => Text[Start..End];

    public void SetText(string text)
    {
        Text = Sanitise(text, MaximumLength);
        Caret = Anchor = Text.Length;
    }

    /// <summary>Replaces the selection by a text, which is shortened if it exceeds the maximum length.</summary>
    public void ReplaceSelection(string text)
    {
        var before = Text[..Start];
        var after = Text[End..];
        var room = MaximumLength == 0 ? 0 : MaximumLength - CountLetters(before) - CountLetters(after);
        if (MaximumLength > 0 && room <= 0) text = "";
        before += Sanitise(text, room);
        Text = before + after;
        Caret = Anchor = before.Length;
    }

    /// <summary>Deletes the selection, or the letter beside the caret if nothing is selected.</summary>
    public void DeleteSelectionOrLetter(bool forwards)
    {
        if (Caret == Anchor) Anchor = forwards ? FindNextLetter(Caret) : FindPreviousLetter(Caret);
        ReplaceSelection("");
    }

    public void MoveCaretByLetter(bool forwards, bool selects)
    {
        if (Caret != Anchor && !selects) MoveCaret(forwards ? End : Start, false);
        else MoveCaret(forwards ? FindNextLetter(Caret) : FindPreviousLetter(Caret), selects);
    }

    public void MoveCaret(int place, bool selects)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!selects) Anchor = Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    public int FindNextLetter(int place) => place < Text.Length ? place + StringInfo.GetNextTextElementLength(Text, place) : place;

    int FindPreviousLetter(int place)
    {
        var at = 0;
        while (FindNextLetter(at) < place) at = FindNextLetter(at);
        return at;
    }

    static int CountLetters(string text) => new StringInfo(text).LengthInTextElements;

    /// <summary>Joins the lines of a text, removes control characters, and shortens it to <paramref name="most"/> letters. 0 means no limit.</summary>
    static string Sanitise(string text, int most)
    {
        var line = new StringBuilder(text.Length);
        foreach (var c in text.ReplaceLineEndings(" "))
            if (!char.IsControl(c)) line.Append(c);
        text = line.ToString();
        return most > 0 && CountLetters(text) > most ? new StringInfo(text).SubstringByTextElements(0, most) : text;
    }
}
