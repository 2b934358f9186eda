using System.Buffers.Binary;
using SkiaSharp;

namespace Engine;

static class PictureFormat
{
    const int HeaderLength = 24, LargestSide = 16384;

    /// <summary>
    /// The size stands in a PNG's header; the pixels are unpacked when somebody wants them. In a window that is
    /// soon, and a large picture takes longer than a frame: so another core begins at once.
    /// </summary>
    public static Texture Read(byte[] png, string name, float sharpness)
    {
        if (png.Length < HeaderLength || png[1] != 'P' || png[2] != 'N' || png[3] != 'G') throw new InvalidDataException("It is no PNG.");
        var width = BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(16));
        var height = BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(20));
        if (width is < 1 or > LargestSide || height is < 1 or > LargestSide)
            throw new InvalidDataException($"A picture of {width} x {height} pixels can't be.");
        Func<byte[]> read = () => Decode(png, name, width, height);
        var unpacking = App.HasWindow ? Task.Run(read) : null;
        var picture = new Texture(width, height, unpacking == null ? read : unpacking.GetAwaiter().GetResult) { Name = name, Sharpness = sharpness };
        unpacking?.ContinueWith(_ => Texture.Unpacked.Enqueue(picture), TaskContinuationOptions.OnlyOnRanToCompletion);
        return picture;
    }

    public static byte[] Write(Texture picture)
    {
        var form = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var image = SKImage.FromPixelCopy(form, picture.Pixels);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    static byte[] Decode(byte[] png, string name, int width, int height)
    {
        var wanted = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var codec = SKCodec.Create(new MemoryStream(png));
        using var bitmap = codec == null ? null : SKBitmap.Decode(codec, wanted);
        if (bitmap != null) return bitmap.Bytes;
        Log.Error($"The picture '{name}' is damaged.");
        return new byte[width * height * 4];
    }
}
