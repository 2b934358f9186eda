using System.Text.RegularExpressions;

namespace GameFramework;

/// <summary>Replaces tokens, passwords and phone numbers in log lines by "***".</summary>
public static partial class Secrets
{
    // Only texts that contain one of these are masked, so each name in the regular expression must contain one.
    static readonly string[] names = ["token", "passw", "phone"];

    // Matches a name, ":" or "=", and the value. The value is either quoted (in nested JSON, the quotes are escaped by backslashes), or it
    // ends at the next separator or colour tag. If the closing quote is missing, or the value is a list or an object, the rest of the text is masked.
    [GeneratedRegex("""(?<name>(?:token|password|passwd|phone)(?:\\*["'])?\s*[:=]\s*)""" +
        """(?:(?<quote>\\*["']).*?(?:(?<!\\)\k<quote>|$)|[\[{].*|(?:(?!</color>)[^\r\n"',;&{}\[\]\\])+)""",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant | RegexOptions.Singleline)]
    private static partial Regex GetSecretRegex();

    public static string MaskSecrets(string text) => ContainsSecretName(text) ? GetSecretRegex().Replace(text, "${name}${quote}***${quote}") : text;

    /// <summary>Whether a text contains the name of a secret, such as "token". This is much faster than the regular expression.</summary>
    internal static bool ContainsSecretName(string text)
    {
        foreach (var name in names)
            if (text.Contains(name, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }
}
