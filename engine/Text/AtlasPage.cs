using SkiaSharp;

namespace Engine;

/// <summary>The position of a glyph's image on its atlas page, in pixels, and its offset from the glyph's origin.</summary>
struct GlyphPicture
{
    public short X, Y, Width, Height;
    /// <summary>Offset from the glyph's origin to the upper left corner of the image. Y points down.</summary>
    public short Left, Top;
    /// <summary>Whether the glyph has its own colours, as emoji do.</summary>
    public bool IsColoured;
}

/// <summary>
/// Identifies the image of a glyph on the atlas pages. <c>EdgeQuarters</c> is the width of its outline in quarter pixels, or 0 for the
/// letter itself.
/// </summary>
readonly record struct GlyphKey(ushort Face, ushort Glyph, ushort Size, ushort EdgeQuarters);

/// <summary>
/// A texture with the images of many glyphs, drawn in white. All glyphs of a label come from one page, so that the label needs only one
/// draw call. Pages without labels are disposed.
/// </summary>
sealed class AtlasPage : IDisposable
{
    /// <summary>Free pixels around each image. Without them, texture filtering would blend neighbouring glyphs.</summary>
    const int Margin = 1;

    readonly Dictionary<GlyphKey, GlyphPicture> pictures = [];
    readonly SKSurface surface;
    readonly int side;
    int x, y, rowHeight;

    public AtlasPage(int side)
    {
        this.side = side;
        // Skia draws directly into this array, so the garbage collector must not move it.
        var pixels = GC.AllocateArray<byte>(side * side * 4, pinned: true);
        Texture = new(side, side, pixels) { Name = "Glyphs" };
        var info = new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul);
        unsafe
        {
            fixed (byte* start = pixels) surface = SKSurface.Create(info, (nint)start, side * 4);
        }
    }

    public Texture Texture { get; }
    /// <summary>Number of labels that use this page.</summary>
    public int Users { get; set; }

    /// <summary>Returns the image of a glyph, and draws it onto the page if it is new. Returns false if the page has no space left.</summary>
    public bool TryGetOrDrawGlyph(FontFace face, GlyphKey key, out GlyphPicture picture)
    {
        if (pictures.TryGetValue(key, out picture)) return true;
        using var outline = GlyphPainter.GetOutline(face, key);
        var bounds = GlyphPainter.CalculateBounds(outline, face, key);
        if (!bounds.IsEmpty)
        {
            if (!TryReserve(bounds, isColoured: outline == null, out picture)) return false;
            surface.Canvas.Save();
            surface.Canvas.Translate(picture.X - bounds.Left, picture.Y - bounds.Top);
            GlyphPainter.DrawGlyph(surface.Canvas, outline, face, key);
            surface.Canvas.Restore();
            surface.Flush();
            Texture.MarkChanged(picture.Y, picture.Height);
        }
        pictures[key] = picture;
        return true;
    }

    /// <summary>Reserves space for an image. The page is filled row by row. Returns false if it is full.</summary>
    bool TryReserve(SKRectI bounds, bool isColoured, out GlyphPicture picture)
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
