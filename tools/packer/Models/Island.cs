using System.Numerics;

namespace Packer.Models;

/// <summary>Builds an island with round corners: grass with a pattern of lighter tiles, a rim of earth, and a beach.</summary>
static class Island
{
    const int Corners = 56;
    const float Beach = -0.62f;

    public static void Build(SolidBuilder solid, RecipeNode node, Palette palette)
    {
        var (half, seed, tile) = (node.ReadValue<Vector2>("size") / 2, node.ReadValue("seed", 0), node.ReadValue("tile", 0.56f));
        for (var i = 0; i < Corners; i++)
        {
            solid.AddTriangle(new(0, 0, 0), At(i + 1, 0.985f, 0), At(i, 0.985f, 0), Colour("grass"));
            Ring(i, 0.985f, 0, 1, 0, "grass-rim");
            Ring(i, 1, 0, 1.012f, -0.14f, "grass-edge");
            Ring(i, 1.012f, -0.14f, 1, -0.5f, i % 2 == 0 ? "earth" : "earth-dark");
            Ring(i, 1, -0.5f, 1.13f, Beach, "sand");
        }
        if (tile > 0) AddTiles(solid, half, tile, Colour("grass-light"));

        void Ring(int i, float inner, float high, float outer, float low, string colour) =>
            solid.AddQuad(At(i, inner, high), At(i + 1, inner, high), At(i + 1, outer, low), At(i, outer, low), Colour(colour));
        Vector3 At(int i, float reach, float height)
        {
            i %= Corners;
            var place = GetOutlineCorner(i) * half * reach * (1 + 0.025f * MathF.Sin(i * 1.9f + seed) + 0.02f * MathF.Sin(i * 0.7f));
            return new(place.X, height, place.Y);
        }
        Paint Colour(string name) => palette.FindColour(name, node);
    }

    /// <summary>Adds lighter tiles in a chequered pattern. They are slightly above the grass, so that the two surfaces don't flicker.</summary>
    static void AddTiles(SolidBuilder solid, Vector2 half, float size, Paint paint)
    {
        const float above = 0.003f;
        var (columns, rows) = ((int)(half.X / size) + 1, (int)(half.Y / size) + 1);
        for (var x = -columns; x < columns; x++)
            for (var z = -rows; z < rows; z++)
            {
                var (low, high) = (new Vector2(x, z) * size, new Vector2(x + 1, z + 1) * size);
                if ((x + z & 1) == 0 && IsLand(low) && IsLand(high) && IsLand(new(low.X, high.Y)) && IsLand(new(high.X, low.Y)))
                    solid.AddQuad(new(low.X, above, low.Y), new(low.X, above, high.Y), new(high.X, above, high.Y), new(high.X, above, low.Y), paint);
            }

        bool IsLand(Vector2 at) => MathF.Pow(MathF.Abs(at.X / half.X), 4) + MathF.Pow(MathF.Abs(at.Y / half.Y), 4) < 0.9f;
    }

    /// <summary>Returns a corner of the island's outline: a square from -1 to 1 with very round corners.</summary>
    static Vector2 GetOutlineCorner(int i)
    {
        var (sin, cos) = MathF.SinCos(i * MathF.Tau / Corners);
        return new Vector2(cos, sin) * MathF.Pow(MathF.Pow(MathF.Abs(cos), 4) + MathF.Pow(MathF.Abs(sin), 4), -0.25f);
    }
}
