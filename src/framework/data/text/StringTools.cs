using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace GameFramework;

/// <summary>Methods that search, replace and split texts. Searches return null instead of an empty result.</summary>
[KnownOutside]
public sealed partial class StringTools
{
    StringTools() { }

    public static StringTools Instance { get; } = new();

    /// <summary>Replaces the placeholders {0}, {1} and so on with the arguments. Placeholders in an inserted argument are replaced, too.</summary>
    public static string Format(string text, params object[] arguments)
    {
        var count = GetPlaceholderRegex().Count(text);
        for (var i = 0; i < count && i < arguments.Length; i++)
            text = text.Replace("{" + i.ToString(CultureInfo.InvariantCulture) + "}", arguments[i].ToString());
        return text;
    }

    public static string? GetFirstMatch(string? text, string? pattern)
    {
        if (string.IsNullOrEmpty(text) || string.IsNullOrEmpty(pattern)) return null;
        var match = Regex.Match(text, pattern);
        return match.Length > 0 ? match.Value : null;
    }

    public static string[]? GetAllMatchs(string? text, string? pattern) => GetAllMatchs2(text, pattern)?.ToArray();

    public static List<string>? GetAllMatchs2(string? text, string? pattern)
    {
        if (string.IsNullOrEmpty(text) || string.IsNullOrEmpty(pattern)) return null;
        var matches = Regex.Matches(text, pattern);
        return matches.Count > 0 ? [.. matches.Select(m => m.Value)] : null;
    }

    public static string? Replace(string? text, string? pattern, string? replacement) =>
        string.IsNullOrEmpty(text) || string.IsNullOrEmpty(pattern) || string.IsNullOrEmpty(replacement) ? null : Regex.Replace(text, pattern, replacement);

    public static string? RemoveReturn(string? text) =>
        string.IsNullOrEmpty(text) ? null : text.Replace("\r", "").Replace("\n", "");

    public static string[]? Split(string? text, string? pattern) =>
        string.IsNullOrEmpty(text) || string.IsNullOrEmpty(pattern) ? null : Regex.Split(text, pattern);

    public static List<string>? Split2(string? text, string? pattern) => Split(text, pattern)?.ToList();

    public static string[]? SplitStr(string? text, char separator) => string.IsNullOrEmpty(text) ? null : text.Split(separator);

    /// <summary>
    /// Returns the text before the character's occurrence number <paramref name="n"/>, counted from 0, or before its last one if there are fewer.
    /// Returns the whole text if <paramref name="n"/> is negative or the character doesn't occur.
    /// </summary>
    public static string SubstringIndexOf(string text, char character, int n)
    {
        if (n < 0) return text;
        var at = -1;
        for (var found = 0; found <= n; found++)
        {
            var next = text.IndexOf(character, at + 1);
            if (next < 0) break;
            at = next;
        }
        return at < 0 ? text : text[..at];
    }

    public static string? GetExName(string? text) => GetFirstMatch(text, @"(?<=\.)[^\.]+$");
    public static string? RemoveExName(string? text) => GetFirstMatch(text, @".+(?=\.)") ?? text;
    public static string ChangePathFormat(string path) => path.Replace('\\', '/');

    /// <summary>Returns the UTF-16 code of a single character. For longer texts, returns a number that depends on all characters and may overflow.</summary>
    public static int String2Unicode(string text)
    {
        var sum = 0;
        var bytes = Encoding.Unicode.GetBytes(text);
        for (var i = 0; i < bytes.Length; i++)
            sum = unchecked(sum + bytes[i] * (i < 4 ? 1 << 8 * i : i < 128 ? int.MaxValue : int.MinValue));
        return sum;
    }

    public static int[] String2Unicodes(string text) => [.. text.Select(c => (int)c)];

    public static bool IsNumber(string text) => GetNumberOnlyRegex().IsMatch(text);

    /// <summary>Whether version <paramref name="a"/>, such as "1.10.2", is newer than version <paramref name="b"/>. Always true if b is empty.</summary>
    public static bool isNeedUpdata(string a, string? b)
    {
        if (string.IsNullOrEmpty(b)) return true;
        var (left, right) = (a.Split('.'), b.Split('.'));
        for (var i = 0; i < Math.Max(left.Length, right.Length); i++)
        {
            var order = GetVersionPart(left, i).CompareTo(GetVersionPart(right, i));
            if (order != 0) return order > 0;
        }
        return false;
    }

    static int GetVersionPart(string[] version, int i) => i < version.Length ? int.Parse(version[i], CultureInfo.InvariantCulture) : 0;

    [GeneratedRegex(@"\{[0-9]+\}")]
    private static partial Regex GetPlaceholderRegex();

    [GeneratedRegex(@"^\-?[0-9]+(\.[0-9]*)?$")]
    private static partial Regex GetNumberOnlyRegex();
}
