/*
 * Builds strings in one StringBuilder per thread, which Empty clears before each use. All methods
 * return null if the first text or the format is null, while later null strings simply add
 * nothing. The result is a new string, so it stays valid when the buffer is used again.
 */
using System.Text;

namespace Proj_rivo;

/// <summary>Joins strings in a buffer that each thread reuses.</summary>
[KnownOutside("For games that write texts in every frame.")]
public static class StringBuilderTool
{
    [ThreadStatic]
    static StringBuilder? buffer;

    /// <summary>
    /// Create the buffer on first use in each thread: an initialiser of a thread-static field would
    /// only run for one of them.
    /// </summary>
    static StringBuilder Empty => (buffer ??= new(1024)).Clear();

    public static string? Append(string? first, string? second) => first == null ? null : Empty.Append(first).Append(second).ToString();
    public static string? Append(string? first, string? second, string? third) =>
        first == null ? null : Empty.Append(first).Append(second).Append(third).ToString();

    public static string? Append(string? first, string? second, string? third, object? last) =>
        first == null ? null : Empty.Append(first).Append(second).Append(third).Append(last).ToString();

    /// <summary>Joins strings. If `newLine` is true, a line break follows each string after the first.</summary>
    public static string? Append(string? first, bool newLine, params string?[]? others)
    {
        // Append("a", true, "b", "c") returns "ab\nc\n": there is no break after the first string,
        // but one after the last.
        if (first == null || others == null) return null;
        var text = Empty.Append(first);
        foreach (var other in others)
        {
            text.Append(other);
            if (newLine) text.Append('\n');
        }
        return text.ToString();
    }

    public static string? Format(string? format, params object?[]? values) =>
        format == null || values == null ? null : Empty.AppendFormat(format, values).ToString();
}
