using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Packer.Pictures;

/// <summary>
/// An SVG picture. Its view box defines the size in logical units. "data-border" contains the widths of the edges that aren't stretched (left,
/// bottom, right, top). "data-overhang" contains the widths of the parts that extend beyond the widget, such as a shadow, which don't count as
/// part of the border. "data-pivot" is the sprite's pivot.
/// </summary>
sealed class SvgPicture : IDisposable
{
    /// <summary>Number of pixels per logical unit.</summary>
    public const int Sharpness = 2;

    readonly SKSvg svg = new();
    readonly XElement root;
    readonly float[] box;

    public SvgPicture(SourceFile source)
    {
        root = XElement.Parse(source.ReadText());
        box = ReadNumbersFromAttribute("viewBox", 4) ?? throw new ContentException(1, "The picture needs a viewBox.");
        svg.FromSvg(root.ToString());
        if (svg.Picture == null) throw new ContentException(1, "The picture can't be drawn.");
    }

    public int Width => (int)MathF.Ceiling(box[2] * Sharpness);
    public int Height => (int)MathF.Ceiling(box[3] * Sharpness);
    public float[]? Border => ReadNumbersFromAttribute("data-border", 4);
    public float[]? Overhang => ReadNumbersFromAttribute("data-overhang", 4);
    public float[]? Pivot => ReadNumbersFromAttribute("data-pivot", 2);

    float[]? ReadNumbersFromAttribute(string attribute, int count)
    {
        if (root.Attribute(attribute)?.Value is not { } text) return null;
        var parts = text.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length != count || !parts.All(static part => float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out _)))
            throw new ContentException(1, $"{attribute}: '{text}' is not {count} numbers.");
        return [.. parts.Select(static part => float.Parse(part, CultureInfo.InvariantCulture))];
    }

    public SKBitmap Draw() => Draw(Width, Height, Sharpness);

    /// <summary>Draws the picture as a square with this many pixels on each side.</summary>
    public SKBitmap DrawAsSquare(int pixels) => Draw(pixels, pixels, pixels / MathF.Max(box[2], box[3]));

    SKBitmap Draw(int width, int height, float scale)
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(scale);
        canvas.DrawPicture(svg.Picture);
        return bitmap;
    }

    public void Dispose() => svg.Dispose();
}
