using System.Globalization;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Writes the parts of an interpolated string into a shared buffer, so that <see cref="Label.SetFormattedText"/> allocates no string. Numbers have
/// the English format, as everywhere in the games.
/// </summary>
[InterpolatedStringHandler]
public ref struct LabelInterpolatedStringHandler
{
    static char[] buffer = new char[64];

    int length;

    public LabelInterpolatedStringHandler(int literalLength, int formattedCount) => length = 0;

    internal readonly ReadOnlySpan<char> Written => buffer.AsSpan(0, length);

    [KnownOutside("The compiler calls it for the constant parts of a text")]
    public void AppendLiteral(string text)
    {
        while (buffer.Length - length < text.Length) GrowBuffer();
        text.CopyTo(buffer.AsSpan(length));
        length += text.Length;
    }

    public void AppendFormatted<T>(T value, string? format = null) where T : ISpanFormattable
    {
        int written;
        while (!value.TryFormat(buffer.AsSpan(length), out written, format, CultureInfo.InvariantCulture)) GrowBuffer();
        length += written;
    }

    static void GrowBuffer() => Array.Resize(ref buffer, buffer.Length * 2);
}
