/*
 * Builds the ground meshes around the origin. Shore gives a point of the coast for a part number,
 * a relative size and a height. Island joins such points into rings from the edge of the grass
 * down to the beach, fills the middle with a fan of triangles and lets AddTiles lay a checkerboard
 * just above it.
 */
using System.Numerics;
using static Bench.Toys.SolidBuilder;

namespace Bench.Toys;

/// <summary>An island of half width and half length, and the sea around it.</summary>
sealed class LandModels(float width, float length, int seed)
{
    const int Parts = 56;
    const float SeaLevel = -0.66f;

    Vector3 Shore(int part, float size, float height)
    {
        var (sin, cos) = MathF.SinCos(part * MathF.Tau / Parts);
        // Makes a rounded rectangle of the ellipse: the factor is 1 on the axes and 0.5^-0.25 =
        // 1.19 at 45 degrees, which pushes the corners out.
        var roundness = MathF.Pow(MathF.Pow(MathF.Abs(cos), 4) + MathF.Pow(MathF.Abs(sin), 4), -0.25f);
        // The remainder makes part 56 wobble like part 0, so that the coast closes.
        var wobble = 1 + 0.025f * MathF.Sin(part % Parts * 1.9f + seed) + 0.02f * MathF.Sin(part % Parts * 0.7f);
        return new(cos * roundness * width * size * wobble, height, sin * roundness * length * size * wobble);
    }

    public Mesh Island(bool hasTiles = true)
    {
        var solid = new SolidBuilder();
        for (var i = 0; i < Parts; i++)
        {
            Ring(i, (1, 0), (0.985f, 0), 0x7CCB63);
            Ring(i, (1.012f, -0.14f), (1, 0), 0x5FB04F);
            Ring(i, (1, -0.5f), (1.012f, -0.14f), i % 2 == 0 ? 0xC99B6B : 0xBE9062);
            Ring(i, (1.13f, -0.62f), (1, -0.5f), 0xF3DFA8);
            // The fan lies 0.004 lower and reaches 0.99, so it runs under the rim, which begins at
            // 0.985, and leaves no gap. Part i + 1 comes before i to make the normal point up.
            solid.Triangle(new(0, -0.004f, 0), Shore(i + 1, 0.99f, -0.004f), Shore(i, 0.99f, -0.004f), Paint(0x8ED878));
        }
        if (hasTiles) AddTiles(solid);
        return solid.Build("Island");

        void Ring(int part, (float Size, float Height) outer, (float Size, float Height) inner, int colour) => solid.Quad(
            Shore(part, outer.Size, outer.Height), Shore(part, inner.Size, inner.Height),
            Shore(part + 1, inner.Size, inner.Height), Shore(part + 1, outer.Size, outer.Height), Paint(colour));
    }

    void AddTiles(SolidBuilder solid)
    {
        const float size = 0.56f, height = 0.002f;
        for (var x = (int)(-width / size) - 1; x <= width / size; x++)
            for (var z = (int)(-length / size) - 1; z <= length / size; z++)
            {
                float left = x * size, near = z * size, right = left + size, far = near + size;
                // The & 1 finds odd sums below zero too.
                if ((x + z & 1) != 0 || !IsInside(left, near) || !IsInside(right, near) || !IsInside(left, far) || !IsInside(right, far)) continue;
                solid.Quad(new(left, height, near), new(left, height, far), new(right, height, far), new(right, height, near), Paint(0x99DF83));
            }
    }

    /// <summary>
    /// Follows the curve of the shore without its wobble; on an axis the limit is 0.93^0.25 = 98%
    /// of the half width.
    /// </summary>
    bool IsInside(float x, float z) => MathF.Pow(MathF.Abs(x / width), 4) + MathF.Pow(MathF.Abs(z / length), 4) < 0.93f;

    public Mesh Sea()
    {
        var solid = new SolidBuilder();
        return solid.Quad(new(-40, SeaLevel, -40), new(-40, SeaLevel, 40), new(40, SeaLevel, 40), new(40, SeaLevel, -40), Paint(0x45B7E8)).Build("Sea");
    }
}
