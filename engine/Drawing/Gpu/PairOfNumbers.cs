using Raylib_cs;

namespace Engine;

/// <summary>
/// Gives a picture two numbers of 16 bits for each pixel. A software renderer reads them three times as fast
/// as the four large ones that the window library offers.
/// </summary>
static unsafe class PairOfNumbers
{
    const uint Flat = 0x0DE1, Pair = 0x8227, PairOf16Bits = 0x822C, Short = 0x1403;

    static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> fill =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)PlainGl.Find("glTexImage2D");

    public static bool IsKnown => fill != null;

    public static void Give(uint picture, int width, int height)
    {
        if (fill == null) return;
        Rlgl.EnableTexture(picture);
        fill(Flat, 0, (int)PairOf16Bits, width, height, 0, Pair, Short, null);
        Rlgl.DisableTexture();
    }
}
