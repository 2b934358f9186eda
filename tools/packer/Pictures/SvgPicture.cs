using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Packer.Pictures;

/// <summary>
/// A vector picture. Its view box tells the size in logical units; data-border (left, bottom, right, top) the
/// edges that keep their size when it is stretched, data-overhang what sticks out of the widget, such as a
/// shadow (edges count from within it), data-pivot the point by which it is held.
/// </summary>
sealed class SvgPicture : IDisposable
{
    /// <summary>Pixels for one logical unit.</summary>
    public const int Sharpness = 2;

    readonly SKSvg svg = new();
    readonly XElement root;
    readonly float[] box;

    public SvgPicture(SourceFile source)
    {
        root = XElement.Parse(source.ReadText());
        box = Numbers("viewBox", 4) ?? throw new ContentException(1, "The picture needs a viewBox.");
        svg.FromSvg(root.ToString());
        if (svg.Picture == null) throw new ContentException(1, "The picture can't be drawn.");
    }

    public int Width => (int)MathF.Ceiling(box[2] * Sharpness);
    public int Height => (int)MathF.Ceiling(box[3] * Sharpness);
    public float[]? Border => Numbers("data-border", 4);
    public float[]? Overhang => Numbers("data-overhang", 4);
    public float[]? Pivot => Numbers("data-pivot", 2);

    float[]? Numbers(string attribute, int count)
    {
        if (root.Attribute(attribute)?.Value is not { } text) return null;
        var parts = text.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length != count || !parts.All(static part => float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out _)))
            throw new ContentException(1, $"{attribute}: '{text}' is not {count} numbers.");
        return [.. parts.Select(static part => float.Parse(part, CultureInfo.InvariantCulture))];
    }

    public SKBitmap Draw() => Draw(Width, Height, Sharpness);

    /// <summary>Draws the picture as a square with this many pixels on each side.</summary>
    public SKBitmap DrawSquare(int pixels) => Draw(pixels, pixels, pixels / MathF.Max(box[2], box[3]));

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
