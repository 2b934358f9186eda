using SkiaSharp;

namespace Packer.Pictures;

/// <summary>A page of an atlas. Pictures are placed in rows, and should be added in order of their height, highest first, to save space.</summary>
sealed class PackedPage
{
    public const int Largest = 2048 - 2 * Gap;
    const int Size = 2048, Gap = 2;

    static readonly (int X, int Y)[] shifts = [(-1, -1), (1, -1), (-1, 1), (1, 1), (0, -1), (0, 1), (-1, 0), (1, 0), (0, 0)];

    readonly List<(SvgPicture Picture, int X, int Y)> placed = [];
    int x = Gap, y = Gap, rowHeight;

    public bool TryPlacePicture(SvgPicture picture, out (int X, int Y) place)
    {
        if (x + picture.Width + Gap > Size) (x, y, rowHeight) = (Gap, y + rowHeight + Gap, 0);
        place = (x, y);
        if (y + picture.Height + Gap > Size) return false;
        placed.Add((picture, x, y));
        x += picture.Width + Gap;
        rowHeight = Math.Max(rowHeight, picture.Height);
        return true;
    }

    public ReadOnlySpan<byte> DrawPageAsPng()
    {
        var width = placed.Max(static p => p.X + p.Picture.Width) + Gap;
        var height = placed.Max(static p => p.Y + p.Picture.Height) + Gap;
        using var page = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(page);
        using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
        canvas.Clear(SKColors.Transparent);
        foreach (var (picture, left, top) in placed)
        {
            using var bitmap = picture.Draw();
            // Repeat the outermost pixels around each picture. Otherwise the edges of a scaled picture would blend with its neighbours.
            foreach (var (dx, dy) in shifts) canvas.DrawBitmap(bitmap, left + dx, top + dy, SKSamplingOptions.Default, paint);
        }
        return page.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
