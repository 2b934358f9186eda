/*
 * Writes the game's part of the current frame to the requested path, then frees the pixels that
 * were read back.
 */
using Raylib_cs;
using Pixels = Raylib_cs.Image;

namespace Engine;

/// <summary>Saves rendered frames as PNG files, without the black bars at the window's edges.</summary>
static unsafe class Screenshots
{
    public static void SaveRequestedScreenshot(Viewport area)
    {
        if (Game.RequestedScreenshot is not { } path) return;
        // Cleared before the work starts, so a failed export isn't repeated in the next frame.
        Game.RequestedScreenshot = null;
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var image = new Pixels
        {
            Data = Rlgl.ReadScreenPixels(width, height), Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        };
        // The viewport counts from the bottom, the image from the top: with height 1080, Bottom
        // 100 and Height 900, the crop starts at row 80.
        Raylib.ImageCrop(ref image, new Rectangle(area.Left, height - area.Bottom - area.Height, area.Width, area.Height));
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        if (!Raylib.ExportImage(image, path)) Log.Error($"The picture could not be written to '{path}'.");
        Raylib.UnloadImage(image);
    }
}
