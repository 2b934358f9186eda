using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Log lines may carry colour mark-up; a terminal wants the words alone.</summary>
static partial class ConsoleMarkup
{
    [GeneratedRegex("</?(color|b|i|size)(=[^>]*)?>")]
    private static partial Regex Tags();

    public static string Plain(string text) => text.Contains('<') ? Tags().Replace(text, "") : text;
}
