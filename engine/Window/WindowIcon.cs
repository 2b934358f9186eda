/*
 * Turns one texture into icons of several sizes and hands them to Raylib together, so that the
 * system can choose a fitting one. SetIcon finds the texture and CreateScaledIcon makes one bitmap
 * per size. An empty name means no icon, and a missing texture only logs a warning.
 */
using Raylib_cs;
using SkiaSharp;
using Pixels = Raylib_cs.Image;

namespace Engine;

/// <summary>Sets the program's icon in the window's title bar and the task bar.</summary>
static unsafe class WindowIcon
{
    static readonly int[] sizes = [16, 24, 32, 48, 64, 128, 256];

    /// <summary>Sets the icon from a square texture. macOS shows no icons for windows.</summary>
    public static void SetIcon(string texture)
    {
        if (texture.Length == 0 || OperatingSystem.IsMacOS()) return;
        if (Assets.Find<Texture>(texture) is not { } picture)
        {
            Log.Warning($"The window has no icon: '{texture}' is missing.");
            return;
        }
        var scaled = Array.ConvertAll(sizes, size => CreateScaledIcon(picture, size));
        var images = Array.ConvertAll(scaled, static bitmap => new Pixels
        {
            Data = (void*)bitmap.GetPixels(), Width = bitmap.Width, Height = bitmap.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        });
        fixed (Pixels* first = images) Raylib.SetWindowIcons(first, images.Length);
        // The images only point into the bitmaps' memory, so the bitmaps must stay alive until
        // SetWindowIcons has returned.
        foreach (var bitmap in scaled) bitmap.Dispose();
    }

    static SKBitmap CreateScaledIcon(Texture picture, int size)
    {
        // Window icons need straight alpha, but the texture's pixels are read as premultiplied.
        // ScalePixels converts between the two while scaling.
        var result = new SKBitmap(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        fixed (byte* pixels = picture.Pixels)
        {
            using var source = new SKPixmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul), (IntPtr)pixels);
            using var target = result.PeekPixels();
            source.ScalePixels(target, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        return result;
    }
}
