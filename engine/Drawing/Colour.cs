/*
 * Holds a colour as four floats and converts it from and to packed integers, vectors and text. The
 * arithmetic doesn't limit the components to the range 0 to 1; only the conversion to bytes clamps
 * them. TryParse brings each hexadecimal form to eight digits before it reads the number, and
 * looks up other text in Names.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A colour with red, green, blue and alpha from 0 to 1.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    /// <summary>
    /// These must stay above Names, which copies them: static fields are initialised in textual
    /// order.
    /// </summary>
    public static readonly Colour White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    /// <summary>
    /// Bits above the lowest 24 are ignored.
    /// </summary>
    public static Colour FromRgb(int rgb, float alpha = 1) =>
        new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    public Colour WithAlpha(float alpha) => this with { A = alpha };
    /// <summary>
    /// A t outside 0 to 1 extrapolates.
    /// </summary>
    public static Colour Lerp(Colour a, Colour b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public Vector4 ToVector() => new(R, G, B, A);

    /// <summary>The colour as four bytes, in the memory order red, green, blue, alpha.</summary>
    public uint Packed => ToByte(R) | ToByte(G) << 8 | ToByte(B) << 16 | ToByte(A) << 24;
    /// <summary>
    /// Adding 0.5 rounds to the nearest byte, as the cast cuts off the fraction: 0.5 becomes 128.
    /// </summary>
    static uint ToByte(float v) => (uint)(Math.Clamp(v, 0, 1) * 255 + 0.5f);

    /// <summary>Parses "#RGB", "#RGBA", "#RRGGBB", "#RRGGBBAA" and common colour names. Returns false for anything else.</summary>
    public static bool TryParse(string? text, out Colour colour)
    {
        colour = White;
        if (string.IsNullOrWhiteSpace(text)) return false;
        text = text.Trim();
        if (text[0] != '#') return Names.TryGetValue(text, out colour);
        var digits = text[1..];
        // Doubles each digit, so "F80" becomes "FF8800", and then "FF8800FF" with the opaque alpha
        // below.
        if (digits.Length is 3 or 4) digits = string.Concat(digits.Select(c => new string(c, 2)));
        if (digits.Length == 6) digits += "FF";
        if (digits.Length != 8 || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var v)) return false;
        // The shift leaves 24 bits, so the cast to int can't overflow. The lowest byte is alpha.
        colour = FromRgb((int)(v >> 8), (v & 255) / 255f);
        return true;
    }

    static readonly Dictionary<string, Colour> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = White, ["black"] = Black, ["clear"] = Clear, ["red"] = FromRgb(0xFF0000), ["green"] = FromRgb(0x008000),
        ["blue"] = FromRgb(0x0000FF), ["yellow"] = FromRgb(0xFFFF00), ["orange"] = FromRgb(0xFFA500), ["purple"] = FromRgb(0x800080),
        ["grey"] = FromRgb(0x808080), ["gray"] = FromRgb(0x808080), ["lime"] = FromRgb(0x00FF00), ["cyan"] = FromRgb(0x00FFFF),
    };
}
