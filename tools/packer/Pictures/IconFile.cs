using SkiaSharp;

namespace Packer.Pictures;

/// <summary>Converts an SVG picture to a Windows icon file, which contains the picture in all sizes that the desktop uses.</summary>
static class IconFile
{
    const int HeaderLength = 6, EntryLength = 16;
    const short IconType = 1, ColourPlanes = 1, BitsPerPixel = 32;

    static readonly int[] sizes = [16, 24, 32, 48, 64, 128, 256];

    public static void Write(string picturePath, string iconPath)
    {
        using var picture = new SvgPicture(new(Path.GetDirectoryName(Path.GetFullPath(picturePath))!, picturePath));
        var images = Array.ConvertAll(sizes, size =>
        {
            using var bitmap = picture.DrawAsSquare(size);
            return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        });
        using var file = new BinaryWriter(new FileStream(iconPath, FileMode.Create));
        file.Write((short)0);
        file.Write(IconType);
        file.Write((short)images.Length);
        var start = HeaderLength + EntryLength * images.Length;
        foreach (var (size, image) in sizes.Zip(images))
        {
            // The cast turns 256 into 0, which means 256 in this format.
            file.Write((byte)size);
            file.Write((byte)size);
            file.Write((short)0);
            file.Write(ColourPlanes);
            file.Write(BitsPerPixel);
            file.Write(image.Length);
            file.Write(start);
            start += image.Length;
        }
        foreach (var image in images) file.Write(image);
    }
}
