using System.Text;

namespace GameFramework;

/// <summary>
/// Writes and decodes JSON strings. Existing files contain backslashes as normal characters, so only the four escape codes that
/// <see cref="WriteQuoted"/> produces are decoded. A backslash in a text that looks like the start of such a code is escaped itself.
/// </summary>
static class JsonText
{
    const int CodeLength = 6;

    public static void WriteQuoted(StringBuilder output, string text)
    {
        output.Append('"');
        for (var i = 0; i < text.Length; i++)
        {
            var c = text[i];
            if (c is '"' or '\r' or '\n' || c == '\\' && TryReadEscapeCode(text, i, out _)) output.Append("\\u").Append(((int)c).ToString("x4"));
            else output.Append(c);
        }
        output.Append('"');
    }

    public static string DecodeEscapeCodes(string text)
    {
        if (!text.Contains("\\u00", StringComparison.Ordinal)) return text;
        var output = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            if (TryReadEscapeCode(text, i, out var c)) i += CodeLength - 1;
            else c = text[i];
            output.Append(c);
        }
        return output.ToString();
    }

    static bool TryReadEscapeCode(string text, int at, out char c)
    {
        c = '\0';
        if (at + CodeLength > text.Length) return false;
        c = text.AsSpan(at, CodeLength) switch
        {
            "\\u0022" => '"',
            "\\u000d" => '\r',
            "\\u000a" => '\n',
            "\\u005c" => '\\',
            _ => '\0',
        };
        return c != '\0';
    }
}
