/*
 * Gets the outline of a glyph, measures the pixels it covers and draws it at the canvas origin.
 * CalculateBounds and DrawGlyph need the same outline and key, since both derive the stroke width
 * from these and the drawing must stay within the measured bounds. If the outline is null, both
 * use Skia's text functions instead. DrawGlyph changes the shared stroke paint, so only one call
 * may run at a time.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Draws a glyph or its outline in white onto an atlas page.</summary>
static class GlyphPainter
{
    static readonly SKPaint fill = new() { IsAntialias = true, Color = SKColors.White };
    static readonly SKPaint stroke = new()
    {
        IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round,
    };

    public static SKPath? GetOutline(FontFace font, GlyphKey key) => font.GetOutline(key.Glyph, key.Size);

    /// <summary>Returns the pixels that the image covers, relative to the glyph's origin, including a transparent border of one pixel.</summary>
    public static SKRectI CalculateBounds(SKPath? outline, FontFace font, GlyphKey key)
    {
        SKRect bounds;
        if (outline != null) bounds = outline.TightBounds;
        else if (key.EdgeQuarters > 0) return SKRectI.Empty;
        else
        {
            using var drawn = font.CreateFont(key.Size);
            bounds = GetBoundsWithoutMargin(drawn, key.Glyph);
        }
        // Checked before the border is added, which would otherwise give a space a picture of at
        // least 2 by 2 pixels.
        if (bounds.IsEmpty) return SKRectI.Empty;
        // The stroke is centred on the outline, so only half of it lies outside: a width of 3
        // needs 1.5 + 1 = 2.5 pixels on each side.
        var around = CalculateStrokeWidth(font, key) / 2 + 1;
        bounds.Inflate(around, around);
        return SKRectI.Ceiling(bounds, outwards: true);
    }

    public static void DrawGlyph(SKCanvas canvas, SKPath? outline, FontFace font, GlyphKey key)
    {
        if (outline == null)
        {
            using var drawn = font.CreateFont(key.Size);
            using var text = CreateTextBlob(drawn, key.Glyph);
            canvas.DrawText(text, 0, 0, fill);
            return;
        }
        var width = CalculateStrokeWidth(font, key);
        stroke.StrokeWidth = width;
        canvas.DrawPath(outline, width > 0 ? stroke : fill);
    }

    /// <summary>
    /// A face with Thickness 0.05 at size 40 adds 2 pixels, and 6 EdgeQuarters add 1.5, which makes
    /// 3.5.
    /// </summary>
    static float CalculateStrokeWidth(FontFace font, GlyphKey key) => key.EdgeQuarters / 4f + font.Thickness * key.Size;

    static SKRect GetBoundsWithoutMargin(SKFont font, ushort glyph)
    {
        Span<float> widths = stackalloc float[1];
        Span<SKRect> bounds = stackalloc SKRect[1];
        font.GetGlyphWidths([glyph], widths, bounds);
        return bounds[0];
    }

    static SKTextBlob? CreateTextBlob(SKFont font, ushort glyph)
    {
        using var builder = new SKTextBlobBuilder();
        builder.AddRun([glyph], font);
        return builder.Build();
    }
}
