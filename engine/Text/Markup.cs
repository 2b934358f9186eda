using System.Globalization;

namespace Engine;

/// <summary>
/// Interprets the tags of a text: &lt;b&gt;, &lt;i&gt;, &lt;color=red&gt;, &lt;size="30"&gt; and their closing tags. Everything else,
/// including unknown tags, is shown as text.
/// </summary>
static class Markup
{
    enum Tag { None, Bold, Italic, Colour, Size }

    const int Bold = 900;
    static readonly List<(Tag Tag, TextStyle Before)> open = [];

    /// <summary>
    /// Writes the text without its tags into <paramref name="plain"/>, and each change of style into <paramref name="changes"/>.
    /// Returns the length of the plain text.
    /// </summary>
    public static int SeparateTagsFromText(ReadOnlySpan<char> text, Span<char> plain, TextStyle style, List<StyleChange> changes)
    {
        open.Clear();
        changes.Clear();
        changes.Add(new(0, style));
        var length = 0;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '<' && text[i..].IndexOf('>') is > 0 and var end && TryApplyTag(text.Slice(i + 1, end - 1), ref style))
            {
                if (changes[^1].Start == length) changes[^1] = new(length, style);
                else changes.Add(new(length, style));
                i += end;
            }
            else plain[length++] = text[i];
        }
        return length;
    }

    static bool TryApplyTag(ReadOnlySpan<char> tag, ref TextStyle style)
    {
        if (tag.StartsWith("/")) return TryCloseTag(ParseTagKind(tag[1..]), ref style);
        var equals = tag.IndexOf('=');
        var kind = ParseTagKind(equals < 0 ? tag : tag[..equals]);
        var value = equals < 0 ? default : tag[(equals + 1)..].Trim().Trim("\"'");
        var before = style;
        switch (kind)
        {
            case Tag.Bold when equals < 0:
                style = style with { Weight = Math.Max(style.Weight, Bold) };
                break;
            case Tag.Italic when equals < 0:
                style = style with { IsItalic = true };
                break;
            case Tag.Colour when Colour.TryParse(value.ToString(), out var colour):
                style = style with { Colour = colour };
                break;
            case Tag.Size when float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var size) && size is > 0 and < 1000:
                style = style with { Size = size };
                break;
            default:
                return false;
        }
        open.Add((kind, before));
        return true;
    }

    /// <summary>Closes the innermost open tag of this kind, together with all tags that were opened inside it.</summary>
    static bool TryCloseTag(Tag tag, ref TextStyle style)
    {
        if (tag == Tag.None) return false;
        var at = open.FindLastIndex(mark => mark.Tag == tag);
        if (at < 0) return false;
        style = open[at].Before;
        open.RemoveRange(at, open.Count - at);
        return true;
    }

    static Tag ParseTagKind(ReadOnlySpan<char> name) => name.Trim() switch
    {
        "b" or "B" => Tag.Bold,
        "i" or "I" => Tag.Italic,
        "color" or "colour" or "COLOR" => Tag.Colour,
        "size" or "SIZE" => Tag.Size,
        _ => Tag.None,
    };
}
