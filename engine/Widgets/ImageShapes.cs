/*
 * Divides an image's rectangle into quads, either nine slices or repeated tiles, and maps a point
 * back to the sprite's alpha. GetAlphaAt uses the same slice stops and tile size as the methods
 * that add the quads, so a change to either calculation affects both the picture and the press
 * test.
 */
using System.Numerics;

namespace Engine;

/// <summary>Adds the triangles of sliced and tiled images to a mesh, and finds the sprite's alpha at a point of them.</summary>
static class ImageShapes
{
    /// <summary>
    /// Each tile takes four vertices, and a mesh's indices are ushort.
    /// </summary>
    const int MostTiles = ushort.MaxValue / 4;

    /// <summary>
    /// The vertical texture coordinates run from Max.Y to Min.Y, because they decrease while
    /// positions go up.
    /// </summary>
    public static (ImageStops X, ImageStops Y) CalculateSliceStops(Vector2 min, Vector2 max, in SpriteSource source, float shrink) => (
        ImageStops.Create(min.X, max.X, source.Min.X, source.Max.X, source.Size.X, source.Border.X, source.Border.Z, shrink),
        ImageStops.Create(min.Y, max.Y, source.Max.Y, source.Min.Y, source.Size.Y, source.Border.Y, source.Border.W, shrink));

    public static void AddSlicedImage(MeshBuilder mesh, in ImageStops x, in ImageStops y, uint colour)
    {
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var (left, bottom, right, top) = (x[column], y[row], x[column + 1], y[row + 1]);
                // Skips slices without area, such as those of a missing border or those cut away
                // by a partial fill.
                if (right.Place <= left.Place || top.Place <= bottom.Place) continue;
                mesh.AddQuad(new(left.Place, bottom.Place), new(right.Place, top.Place), new(left.Uv, top.Uv), new(right.Uv, bottom.Uv), colour);
            }
    }

    public static void AddTiledImage(MeshBuilder mesh, Vector2 min, Vector2 max, in SpriteSource source, uint colour)
    {
        var tile = CalculateTileSize(max - min, source);
        for (var bottom = min.Y; bottom < max.Y; bottom += tile.Y)
            for (var left = min.X; left < max.X; left += tile.X)
            {
                var corner = new Vector2(left, bottom);
                // Tiles at the right and top edges are cut, not squeezed: at width 250 and tile
                // width 100, the third tile gets part.X = 0.5 and shows the left half of the
                // sprite.
                var part = Vector2.Min(Vector2.One, (max - corner) / tile);
                var way = source.Max - source.Min;
                mesh.AddQuad(corner, corner + tile * part, source.Min with { Y = source.Max.Y - way.Y * part.Y },
                    source.Max with { X = source.Min.X + way.X * part.X }, colour);
            }
    }

    static Vector2 CalculateTileSize(Vector2 size, in SpriteSource source)
    {
        if (source.Size.X <= 0 || source.Size.Y <= 0) return size;
        var tiles = size / source.Size;
        // Adding 1 per axis allows for cut tiles. A 10 x 10 sprite on 2000 x 1000 gives 201 * 101
        // = 20301, above 16383, so the tiles grow by about 1.11 to 11.1 units.
        return source.Size * MathF.Max(1, MathF.Sqrt((tiles.X + 1) * (tiles.Y + 1) / MostTiles));
    }

    /// <summary>Returns the sprite's alpha at a point of the image, for any way of filling its rectangle.</summary>
    public static float GetAlphaAt(Vector2 place, Vector2 min, Vector2 max, in SpriteSource source, ImageKind kind, float shrink)
    {
        if (kind == ImageKind.Tiled)
        {
            var part = (place - min) / CalculateTileSize(max - min, source);
            // Leaves the position within one tile, so 1.3 tiles becomes 0.3.
            part -= new Vector2(MathF.Floor(part.X), MathF.Floor(part.Y));
            return source.GetAlphaAt(new(float.Lerp(source.Min.X, source.Max.X, part.X), float.Lerp(source.Max.Y, source.Min.Y, part.Y)));
        }
        // Without borders the middle slice spans the whole rectangle, which equals simple
        // stretching.
        var (x, y) = CalculateSliceStops(min, max, kind == ImageKind.Simple ? source with { Border = default } : source, shrink);
        return source.GetAlphaAt(new(x.GetUvAt(place.X), y.GetUvAt(place.Y)));
    }
}
