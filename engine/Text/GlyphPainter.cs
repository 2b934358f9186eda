using SkiaSharp;

namespace Engine;

/// <summary>Draws one glyph, or the edge around it, in white.</summary>
static class GlyphPainter
{
    static readonly SKPaint face = new() { IsAntialias = true, Color = SKColors.White };
    static readonly SKPaint stroke = new()
    {
        IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round,
    };

    public static SKPath? Outline(FontFace font, GlyphKey key) => font.GetOutline(key.Glyph, key.Size);

    /// <summary>The pixels that the picture covers around the glyph's origin, with a clear one on each side.</summary>
    public static SKRectI Bounds(SKPath? outline, FontFace font, GlyphKey key)
    {
        SKRect bounds;
        if (outline != null) bounds = outline.TightBounds;
        else if (key.EdgeQuarters > 0) return SKRectI.Empty;
        else
        {
            using var drawn = font.CreateFont(key.Size);
            bounds = PictureBounds(drawn, key.Glyph);
        }
        if (bounds.IsEmpty) return SKRectI.Empty;
        var around = StrokeWidth(font, key) / 2 + 1;
        bounds.Inflate(around, around);
        return SKRectI.Ceiling(bounds, outwards: true);
    }

    public static void Draw(SKCanvas canvas, SKPath? outline, FontFace font, GlyphKey key)
    {
        if (outline == null)
        {
            using var drawn = font.CreateFont(key.Size);
            using var text = Blob(drawn, key.Glyph);
            canvas.DrawText(text, 0, 0, face);
            return;
        }
        var width = StrokeWidth(font, key);
        stroke.StrokeWidth = width;
        canvas.DrawPath(outline, width > 0 ? stroke : face);
    }

    static float StrokeWidth(FontFace font, GlyphKey key) => key.EdgeQuarters / 4f + font.Thickness * key.Size;

    static SKRect PictureBounds(SKFont font, ushort glyph)
    {
        Span<float> widths = stackalloc float[1];
        Span<SKRect> bounds = stackalloc SKRect[1];
        font.GetGlyphWidths([glyph], widths, bounds);
        return bounds[0];
    }

    static SKTextBlob? Blob(SKFont font, ushort glyph)
    {
        using var builder = new SKTextBlobBuilder();
        builder.AddRun([glyph], font);
        return builder.Build();
    }
}
