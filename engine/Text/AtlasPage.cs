using SkiaSharp;

namespace Engine;

/// <summary>Where a glyph's picture is on its page, in pixels, and where it lies from the glyph's origin.</summary>
struct GlyphPicture
{
    public short X, Y, Width, Height;
    /// <summary>From the origin to the upper left corner; y counts down.</summary>
    public short Left, Top;
    /// <summary>Has its own colours, as little pictures among the letters do.</summary>
    public bool IsColoured;
}

/// <summary>What tells one picture of a glyph from all others. An edge is the stroke around the letter, filled inside.</summary>
readonly record struct GlyphKey(ushort Face, ushort Glyph, ushort Size, ushort EdgeQuarters);

/// <summary>
/// One texture full of glyphs in white. A label takes all of its glyphs from one page, so that it stays one
/// piece; a page that nobody uses any more is given back.
/// </summary>
sealed class AtlasPage : IDisposable
{
    /// <summary>Room around every picture, so that smoothing never reaches the neighbour.</summary>
    const int Margin = 1;

    readonly Dictionary<GlyphKey, GlyphPicture> pictures = [];
    readonly SKSurface surface;
    readonly int side;
    int x, y, rowHeight;

    public AtlasPage(int side)
    {
        this.side = side;
        // The pixels are drawn into in place, so they must never move.
        var pixels = GC.AllocateArray<byte>(side * side * 4, pinned: true);
        Texture = new(side, side, pixels) { Name = "Glyphs" };
        var info = new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul);
        unsafe
        {
            fixed (byte* start = pixels) surface = SKSurface.Create(info, (nint)start, side * 4);
        }
    }

    public Texture Texture { get; }
    /// <summary>How many labels show glyphs of this page.</summary>
    public int Users { get; set; }

    /// <summary>Finds or draws a glyph; false when the page is full.</summary>
    public bool TryGet(FontFace face, GlyphKey key, out GlyphPicture picture)
    {
        if (pictures.TryGetValue(key, out picture)) return true;
        using var outline = GlyphPainter.Outline(face, key);
        var bounds = GlyphPainter.Bounds(outline, face, key);
        if (!bounds.IsEmpty && !TryPlace(bounds, isColoured: outline == null, out picture)) return false;
        if (!bounds.IsEmpty)
        {
            surface.Canvas.Save();
            surface.Canvas.Translate(picture.X - bounds.Left, picture.Y - bounds.Top);
            GlyphPainter.Draw(surface.Canvas, outline, face, key);
            surface.Canvas.Restore();
            surface.Flush();
            Texture.Apply(picture.Y, picture.Height);
        }
        pictures[key] = picture;
        return true;
    }

    /// <summary>Fills the page row by row.</summary>
    bool TryPlace(SKRectI bounds, bool isColoured, out GlyphPicture picture)
    {
        picture = default;
        var (width, height) = (bounds.Width + Margin, bounds.Height + Margin);
        if (x + width > side) (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (y + height > side || width > side) return false;
        picture = new()
        {
            X = (short)x, Y = (short)y, Width = (short)bounds.Width, Height = (short)bounds.Height,
            Left = (short)bounds.Left, Top = (short)bounds.Top, IsColoured = isColoured,
        };
        x += width;
        rowHeight = Math.Max(rowHeight, height);
        return true;
    }

    public void Dispose()
    {
        surface.Dispose();
        Texture.Dispose();
    }
}
