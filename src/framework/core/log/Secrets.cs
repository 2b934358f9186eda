using System.Text.RegularExpressions;

namespace GameFramework;

/// <summary>Hides what nobody may read in a log: tokens, passwords, phone numbers.</summary>
public static partial class Secrets
{
    static readonly string[] names = ["token", "passw", "phone"];

    // A name, ":" or "=", and its value: quoted (in a text within a text the quotes carry backslashes) or up to the next mark of an end.
    // Where a quote stays open, and for a list or an object, all that follows is hidden.
    [GeneratedRegex("""(?<name>(?:token|password|passwd|phone)(?:\\*["'])?\s*[:=]\s*)""" +
        """(?:(?<quote>\\*["']).*?(?:(?<!\\)\k<quote>|$)|[\[{].*|[^\r\n"',;&{}\[\]\\]+)""",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant | RegexOptions.Singleline)]
    private static partial Regex Named();

    public static string Mask(string text) => IsSecret(text) ? Named().Replace(text, "${name}${quote}***${quote}") : text;

    /// <summary>Speaks of one.</summary>
    internal static bool IsSecret(string text)
    {
        foreach (var name in names)
            if (text.Contains(name, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }
}
