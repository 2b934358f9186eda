/*
 * Turns the SVG files of one package into shared PNG pages plus a JSON description that tells
 * where each sprite lies. WriteAssets reads all pictures, places them page by page, and adds
 * assets only if no problem was reported. The description goes first, as the main asset.
 */
using Packer.Pictures;

namespace Packer.Makers;

/// <summary>Packs all pictures of a folder into an atlas with as few pages as possible.</summary>
sealed class AtlasMaker : Maker
{
    public override IEnumerable<(Type, string)> GetAssets(Package package, SourceFile source)
    {
        // Called once per source, so only the first one yields the atlas. Otherwise the index
        // would report it as a duplicate.
        if (source == package.Sources[0]) yield return (typeof(SpriteAtlas), package.Path);
        yield return (typeof(Sprite), source.PathWithoutExtension);
    }

    public override void WriteAssets(Package package, PackageFile file, Problems problems)
    {
        var pictures = new List<(SourceFile Source, SvgPicture Picture)>();
        foreach (var source in package.Sources) problems.TryReadContent(source.FullPath, () => pictures.Add((source, new(source))));

        var atlas = new AtlasFormat();
        var pages = new List<PackedPage> { new() };
        // The path breaks ties between equal heights, so the order doesn't depend on how the
        // sources are listed.
        foreach (var (source, picture) in pictures.OrderByDescending(static p => p.Picture.Height).ThenBy(static p => p.Source.Path, StringComparer.Ordinal))
        {
            // Must come before placing, because the second attempt below, on an empty page,
            // ignores its result.
            if (Math.Max(picture.Width, picture.Height) > PackedPage.Largest)
            {
                problems.Add(source.FullPath, 1, "The picture is too large for an atlas.");
                continue;
            }
            // Only the newest page is tried; earlier pages aren't filled further.
            if (!pages[^1].TryPlacePicture(picture, out var place))
            {
                pages.Add(new());
                pages[^1].TryPlacePicture(picture, out place);
            }
            atlas.Sprites[source.Name] = new()
            {
                Page = pages.Count - 1, X = place.X, Y = place.Y, Width = picture.Width, Height = picture.Height,
                Border = picture.Border, Overhang = picture.Overhang, Pivot = picture.Pivot,
            };
        }
        if (problems.Any) return;

        // The first page has the atlas's own path, the second ends in '-2'.
        atlas.Pages.AddRange(pages.Select((_, i) => i == 0 ? package.Path : $"{package.Path}-{i + 1}"));
        file.AddAsset(package.Path, "atlas", atlas.EncodeAsJson());
        for (var i = 0; i < pages.Count; i++) file.AddAsset(atlas.Pages[i] + PackageEntry.SharpSuffix, "png", pages[i].DrawPageAsPng(), compress: false);
        foreach (var (_, picture) in pictures) picture.Dispose();
    }
}
