using Raylib_cs;

namespace Engine;

/// <summary>
/// Clears the image that is being drawn. Raylib's own function leaves the stencil buffer unchanged. Software renderers store the
/// stencil beside each pixel's depth, and preserving it took nearly half of a frame.
/// </summary>
static unsafe class Clear
{
    const uint DepthBit = 0x100, StencilBit = 0x400, ColourBit = 0x4000;

    static readonly delegate* unmanaged<uint, void> clear = (delegate* unmanaged<uint, void>)PlainGl.FindFunction("glClear");

    /// <summary>Clears colour and depth. <paramref name="colour"/> must not be premultiplied by alpha.</summary>
    public static void ClearColourAndDepth(Colour colour)
    {
        Rlgl.EnableDepthMask();
        var packed = new Colour(colour.R * colour.A, colour.G * colour.A, colour.B * colour.A, colour.A).Packed;
        Rlgl.ClearColor((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24));
        if (clear != null) clear(ColourBit | DepthBit | StencilBit);
        else Rlgl.ClearScreenBuffers();
    }

    public static void ClearDepthOnly()
    {
        Rlgl.EnableDepthMask();
        if (clear != null)
        {
            clear(DepthBit | StencilBit);
            return;
        }
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }
}
