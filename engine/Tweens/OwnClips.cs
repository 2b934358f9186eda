/*
 * Turns the clip elements inside a template attribute into a Motion, by wrapping them in a root
 * element and passing them to Motion's constructor. Parse reports every problem as a
 * FormatException, which TryParse turns into false.
 */
using System.Diagnostics.CodeAnalysis;
using System.Xml;

namespace Engine;

/// <summary>Clips that are written directly in an object's template: &lt;animator.clips&gt;&lt;clip .../&gt;&lt;/animator.clips&gt;.</summary>
sealed record OwnClips(Motion Motion) : IParsable<OwnClips>
{
    public static OwnClips Parse(string text, IFormatProvider? provider)
    {
        try
        {
            // The wrapper adds no line break, which would shift the line numbers in messages.
            // Throwing from the handler stops at the first error.
            return new(new Motion(TemplateNode.Read($"<motion>{text}</motion>", ""),
                static (at, message) => throw new FormatException($"line {at.Line}: {message}")));
        }
        catch (XmlException failure) { throw new FormatException(failure.Message); }
    }

    public static bool TryParse(string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out OwnClips result)
    {
        // Stays null if Parse throws, which makes the result false.
        result = null;
        try { result = Parse(text ?? "", provider); }
        catch (FormatException) { }
        return result != null;
    }
}
