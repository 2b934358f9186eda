using Raylib_cs;

namespace Engine;

enum PixelKind
{
    /// <summary>Four bytes per pixel, with red first.</summary>
    Colours,
    /// <summary>Four bytes per pixel, with blue first. This is the format of the game's window on the screen.</summary>
    AsInWindows,
    /// <summary>Two 16-bit numbers from 0 to 1 per pixel.</summary>
    Pairs,
}

/// <summary>
/// Allocates the memory of render targets. Raylib doesn't offer all pixel formats, and software renderers read the right one three
/// times as fast.
/// </summary>
static unsafe class RenderTargetMemory
{
    const uint Flat = 0x0DE1, Rgba = 0x1908, Bgra = 0x80E1, Bytes = 0x1401, Rg = 0x8227, RgOf16Bits = 0x822C, Shorts = 0x1403;

    static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> fill =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)PlainGl.FindFunction("glTexImage2D");

    public static uint LoadTexture(int width, int height, PixelKind kind)
    {
        var offered = kind == PixelKind.Pairs ? PixelFormat.UncompressedR32G32B32A32 : PixelFormat.UncompressedR8G8B8A8;
        if (kind == PixelKind.Colours || fill == null) return Rlgl.LoadTexture(null, width, height, offered, 1);
        // Raylib only creates a tiny texture here. OpenGL then gives it the right size and format.
        var picture = Rlgl.LoadTexture(null, 1, 1, offered, 1);
        Rlgl.EnableTexture(picture);
        if (kind == PixelKind.Pairs) fill(Flat, 0, (int)RgOf16Bits, width, height, 0, Rg, Shorts, null);
        else fill(Flat, 0, (int)Rgba, width, height, 0, Bgra, Bytes, null);
        Rlgl.DisableTexture();
        return picture;
    }
}
