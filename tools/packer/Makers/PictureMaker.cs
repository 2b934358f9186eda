/*
 * Draws the package's first source, an SVG picture, to a bitmap and packs it as a single PNG
 * entry.
 */
using Packer.Pictures;
using SkiaSharp;

namespace Packer.Makers;

/// <summary>Packs single pictures that are too large for an atlas or rarely used.</summary>
sealed class PictureMaker : Maker
{
    /// <summary>
    /// The texture and the sprite share one path, and WriteAssets adds one entry for both.
    /// </summary>
    public override IEnumerable<(Type, string)> GetAssets(Package package, SourceFile source) =>
        [(typeof(Texture), package.Path), (typeof(Sprite), package.Path)];

    public override void WriteAssets(Package package, PackageFile file, Problems problems) => problems.TryReadContent(package.Sources[0].FullPath, () =>
    {
        using var picture = new SvgPicture(package.Sources[0]);
        using var bitmap = picture.Draw();
        // PNG data is already compressed, so compressing it again would gain little.
        file.AddAsset(package.Path + PackageEntry.SharpSuffix, "png", bitmap.Encode(SKEncodedImageFormat.Png, 100).AsSpan(), compress: false);
    });
}
