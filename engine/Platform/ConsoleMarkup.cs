using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Removes formatting tags from log messages, because the console and the log file show plain text.</summary>
static partial class ConsoleMarkup
{
    [GeneratedRegex("</?(color|b|i|size)(=[^>]*)?>")]
    private static partial Regex Tags();

    public static string RemoveTags(string text) => text.Contains('<') ? Tags().Replace(text, "") : text;
}
