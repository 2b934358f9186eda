using System.Buffers.Binary;
using SkiaSharp;

namespace Engine;

static class PictureFormat
{
    const int HeaderLength = 24, MaxSide = 16384;

    /// <summary>
    /// Creates a texture from a PNG. Its size is read from the header, and its pixels are decoded on first use. If there is a window,
    /// another thread starts decoding immediately, because a large image takes longer than a frame.
    /// </summary>
    public static Texture CreateTextureFromPng(byte[] png, string name, float sharpness)
    {
        if (png.Length < HeaderLength || png[1] != 'P' || png[2] != 'N' || png[3] != 'G') throw new InvalidDataException("It is no PNG.");
        var width = BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(16));
        var height = BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(20));
        if (width is < 1 or > MaxSide || height is < 1 or > MaxSide)
            throw new InvalidDataException($"An image can't have {width} x {height} pixels.");
        Func<byte[]> read = () => DecodePixels(png, name, width, height);
        var decoding = App.HasWindow ? Task.Run(read) : null;
        var picture = new Texture(width, height, decoding == null ? read : decoding.GetAwaiter().GetResult) { Name = name, Sharpness = sharpness };
        decoding?.ContinueWith(_ => Texture.Decoded.Enqueue(picture), TaskContinuationOptions.OnlyOnRanToCompletion);
        return picture;
    }

    public static byte[] EncodeAsPng(Texture picture)
    {
        var form = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var image = SKImage.FromPixelCopy(form, picture.Pixels);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    static byte[] DecodePixels(byte[] png, string name, int width, int height)
    {
        var wanted = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var codec = SKCodec.Create(new MemoryStream(png));
        using var bitmap = codec == null ? null : SKBitmap.Decode(codec, wanted);
        if (bitmap != null) return bitmap.Bytes;
        Log.Error($"The image '{name}' is damaged.");
        return new byte[width * height * 4];
    }
}
