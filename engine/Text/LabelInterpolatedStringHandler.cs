using System.Globalization;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Takes the pieces of an interpolated text one by one, so that no string is made. Numbers are written in
/// the English way, as everywhere in the games.
/// </summary>
[InterpolatedStringHandler]
public ref struct LabelInterpolatedStringHandler
{
    static char[] buffer = new char[64];

    int length;

    public LabelInterpolatedStringHandler(int literalLength, int formattedCount) => length = 0;

    internal readonly ReadOnlySpan<char> Written => buffer.AsSpan(0, length);

    public void AppendLiteral(string text) => AppendFormatted(text.AsSpan());

    public void AppendFormatted(ReadOnlySpan<char> text)
    {
        while (buffer.Length - length < text.Length) Grow();
        text.CopyTo(buffer.AsSpan(length));
        length += text.Length;
    }

    public void AppendFormatted<T>(T value, string? format = null) where T : ISpanFormattable
    {
        int written;
        while (!value.TryFormat(buffer.AsSpan(length), out written, format, CultureInfo.InvariantCulture)) Grow();
        length += written;
    }

    static void Grow() => Array.Resize(ref buffer, buffer.Length * 2);
}
