/*
 * Draws the photos from left to right on one bitmap, each in a rounded white frame with a shadow,
 * then encodes it with falling quality until the file is small enough.
 */
using SkiaSharp;

namespace Photos;

/// <summary>Combines screenshots side by side on a blue background, and saves them as a JPEG file.</summary>
static class Poster
{
    const int Height = 960, Width = Height * 9 / 16, Gap = 36, Corner = 28, Edge = 5;
    const int MaxBytes = 200_000, BestQuality = 90, WorstQuality = 40;

    static readonly SKColor sky = new(0xFFA5E2FF), sea = new(0xFF3FB4F2), shade = new(0x66103A78);

    public static void Write(string path, string[] photos)
    {
        // There is a gap before, between and after the photos: two of them give 36 + 2 * 576 =
        // 1188 by 1032 pixels.
        using var poster = new SKBitmap(Gap + photos.Length * (Width + Gap), Height + 2 * Gap);
        using var canvas = new SKCanvas(poster);
        using var water = new SKPaint { Shader = SKShader.CreateLinearGradient(default, new(0, poster.Height), [sky, sea], SKShaderTileMode.Clamp) };
        canvas.DrawPaint(water);
        for (var i = 0; i < photos.Length; i++)
        {
            using var photo = SKImage.FromEncodedData(photos[i]);
            DrawPhoto(canvas, photo, SKRect.Create(Gap + i * (Width + Gap), Gap, Width, Height));
        }
        // The full path is needed first, because a bare file name has an empty folder name, which
        // CreateDirectory rejects.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        for (var quality = BestQuality; ; quality -= 2)
        {
            using var data = poster.Encode(SKEncodedImageFormat.Jpeg, quality);
            // At the worst quality the file is written whatever its size, so the loop ends.
            if (data.Size >= MaxBytes && quality > WorstQuality) continue;
            File.WriteAllBytes(path, data.ToArray());
            Console.WriteLine($"{path}: {data.Size} bytes");
            return;
        }
    }

    static void DrawPhoto(SKCanvas canvas, SKImage photo, SKRect place)
    {
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true, ImageFilter = SKImageFilter.CreateDropShadow(0, 8, 8, 8, shade) };
        // The corner radius grows with the frame, which keeps the white edge equally wide around
        // the corners.
        canvas.DrawRoundRect(SKRect.Inflate(place, Edge, Edge), Corner + Edge, Corner + Edge, white);
        // Restore removes the clip again; otherwise the next photo would be cut to this one's
        // shape.
        canvas.Save();
        using var shape = new SKRoundRect(place, Corner);
        canvas.ClipRoundRect(shape, antialias: true);
        // The whole photo is scaled to the place, so it must be 9:16 to keep its proportions.
        canvas.DrawImage(photo, place, new SKSamplingOptions(SKCubicResampler.Mitchell));
        canvas.Restore();
    }
}
