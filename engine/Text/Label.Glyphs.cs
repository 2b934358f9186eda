/*
 * Turns the arranged glyphs into textured quads, with faces in the mesh and edges in mesh.Under.
 * One label draws from a single atlas page, so when a picture doesn't fit, Build starts the whole
 * mesh again with another page and finally lowers the resolution. Use then records the page that
 * the label holds until it is disabled or rebuilt with another.
 */
using System.Numerics;

namespace Engine;

// From places to triangles: all edges first, so that none covers a neighbour's face.
public partial class Label
{
    /// <summary>A text so large that it fills a whole page is drawn less sharp.</summary>
    const float LeastSharpness = 0.1f;
    /// <summary>Indices have 16 bits; nobody reads as far as that.</summary>
    const int MostCorners = 60_000;

    AtlasPage? page;

    protected internal override Texture? Texture => page?.Texture;

    protected internal override void Build(MeshBuilder mesh)
    {
        var arranged = Arranged;
        if (arranged.Glyphs.IsEmpty) return;
        var sharpness = GlyphAtlas.Sharpness;
        var from = page ?? GlyphAtlas.Next(null);
        // From sharpness 1, three attempts run at full resolution, then one each at 0.5, 0.25,
        // 0.125 and 0.0625. After the last one the loop ends whatever its result.
        for (var tries = 0; !TryBuild(mesh, arranged, from, sharpness) && sharpness > LeastSharpness; tries++)
        {
            from = GlyphAtlas.Next(from);
            if (tries > 1) sharpness /= 2;
        }
        Use(from);
    }

    bool TryBuild(MeshBuilder mesh, TextLayout arranged, AtlasPage from, float sharpness)
    {
        // A failed attempt leaves quads whose texture coordinates belong to another page or
        // resolution.
        mesh.Clear();
        mesh.Under.Clear();
        var edge = edgeColour.A > 0 ? edgeWidth * arranged.Scale : 0;
        var (face, under) = (Colour.Packed, edgeColour.WithAlpha(edgeColour.A * Colour.A).Packed);
        foreach (ref readonly var glyph in arranged.Glyphs)
        {
            if (mesh.Vertices.Count + mesh.Under.Vertices.Count > MostCorners) break;
            // Rounding to whole pixels lets glyphs of nearly equal size share a picture: size 32
            // at sharpness 1.5 gives 48.
            var key = new GlyphKey(glyph.Face.Id, glyph.Glyph, (ushort)Math.Clamp(MathF.Round(glyph.Size * sharpness), 1, 2000), 0);
            if (!from.TryGet(glyph.Face, key, out var picture)) return false;
            var colour = picture.IsColoured ? Colour.White.WithAlpha(Colour.A).Packed
                : glyph.Colour is { } own ? own.WithAlpha(own.A * Colour.A).Packed : face;
            Add(mesh, from, glyph, key, picture, colour);
            if (edge <= 0) continue;
            // An edge of 3 at sharpness 1.5 gives 18 quarter pixels. The minimum is 1 because 0 is
            // the key of the face itself.
            key = key with { EdgeQuarters = (ushort)MathF.Max(1, MathF.Round(edge * sharpness * 4)) };
            if (!from.TryGet(glyph.Face, key, out picture)) return false;
            Add(mesh.Under, from, glyph, key, picture, under);
        }
        return true;
    }

    static void Add(MeshBuilder mesh, AtlasPage from, in PlacedGlyph glyph, in GlyphKey key, in GlyphPicture picture, uint colour)
    {
        if (picture.Width == 0) return;
        // Divides by the rounded size in the key, so the quad keeps the exact font size whatever
        // the picture's resolution: 32 / 48 is two thirds of a unit per pixel.
        var pixel = glyph.Size / key.Size;
        var corner = glyph.Position + new Vector2(picture.Left, -picture.Top) * pixel;
        var size = new Vector2(picture.Width, picture.Height);
        var texel = 1f / from.Texture.Width;
        var uv = new Vector2(picture.X, picture.Y) * texel;
        mesh.AddQuad(corner - new Vector2(0, size.Y * pixel), corner + new Vector2(size.X * pixel, 0), uv, uv + size * texel, colour);
    }

    protected override void OnEnabled() => MarkChanged();
    protected override void OnDisabled() => Use(null);

    void Use(AtlasPage? next)
    {
        // Returning early keeps a rebuild on the same page from registering the label twice.
        if (next == page) return;
        if (next != null) GlyphAtlas.Use(next);
        if (page != null) GlyphAtlas.Release(page);
        page = next;
    }
}
