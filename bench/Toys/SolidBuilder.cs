/*
 * Collects loose triangles and turns them into a mesh. The shapes all end in Triangle, which
 * applies the current placement, derives the normal from the order of the corners and keeps the
 * three lists equally long. At sets the placement for the shapes that follow, and Build copies the
 * lists without emptying them.
 */
using System.Numerics;

namespace Bench.Toys;

/// <summary>Solids of turned profiles, balls and boxes, as the models of the game are made.</summary>
sealed class SolidBuilder
{
    readonly List<Vector3> positions = [], normals = [];
    readonly List<uint> colours = [];
    Matrix4x4 place = Matrix4x4.Identity;

    public SolidBuilder At(float x, float y, float z, float turn = 0, float scale = 1) =>
        At(Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(x, y, z));

    public SolidBuilder At(Matrix4x4 next)
    {
        // Replaces the placement instead of adding to it, so a position is never relative to the
        // previous At.
        place = next;
        return this;
    }

    /// <summary>A colour of which the owner's colour takes a part.</summary>
    public static uint Paint(int rgb, float owned = 0) => Colour.Rgb(rgb, owned).Packed;

    public SolidBuilder Triangle(Vector3 a, Vector3 b, Vector3 c, uint colour)
    {
        (a, b, c) = (Vector3.Transform(a, place), Vector3.Transform(b, place), Vector3.Transform(c, place));
        var normal = Vector3.Cross(b - a, c - a);
        // A triangle without area has no direction for a normal, and normalizing would give NaN.
        if (normal.LengthSquared() < 1e-14f) return this;
        positions.AddRange([a, b, c]);
        for (var i = 0; i < 3; i++)
        {
            // The corners share one normal and aren't shared with neighbours, which gives flat
            // faces with hard edges.
            normals.Add(Vector3.Normalize(normal));
            colours.Add(colour);
        }
        return this;
    }

    public SolidBuilder Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, uint colour) => Triangle(a, b, c, colour).Triangle(a, c, d, colour);

    /// <summary>
    /// Turns a profile around the y axis. Its points must run from the bottom up the outside to the
    /// top, or the faces point inwards. A radius of zero closes the shape in a point, where one of
    /// the two triangles of a side is left out.
    /// </summary>
    public SolidBuilder Turned(int sides, uint colour, params ReadOnlySpan<(float Radius, float Height)> profile)
    {
        for (var side = 0; side < sides; side++)
            for (var ring = 0; ring + 1 < profile.Length; ring++)
            {
                var (low, high) = (profile[ring], profile[ring + 1]);
                if (low.Radius > 1e-4f) Triangle(On(low, side), On(high, side + 1), On(low, side + 1), colour);
                if (high.Radius > 1e-4f) Triangle(On(low, side), On(high, side), On(high, side + 1), colour);
            }
        return this;

        Vector3 On((float Radius, float Height) point, int side)
        {
            // The remainder makes the last side end exactly on the corners of the first.
            var (sin, cos) = MathF.SinCos(side % sides * MathF.Tau / sides);
            return new(point.Radius * cos, point.Height, point.Radius * sin);
        }
    }

    public SolidBuilder Ball(float radius, int sides, int rings, uint colour, float flatness = 1)
    {
        var profile = new (float, float)[rings + 1];
        for (var i = 0; i <= rings; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / rings - MathF.PI / 2);
            // The poles get a radius of exactly 0, because the cosine of a rounded quarter turn
            // isn't quite 0. With 4 rings the heights are -1, -0.71, 0, 0.71 and 1 times the
            // radius, before flatness.
            profile[i] = (i == 0 || i == rings ? 0 : radius * cos, radius * sin * flatness);
        }
        return Turned(sides, colour, profile);
    }

    public SolidBuilder Box(Vector3 centre, Vector3 size, uint colour)
    {
        for (var axis = 0; axis < 3; axis++)
            for (var end = -1; end <= 1; end += 2)
            {
                // Multiplying v by end reverses the order of the corners on the opposite face, so
                // that both normals point outwards.
                var (u, v) = (Part((axis + 1) % 3), Part((axis + 2) % 3) * end);
                var middle = centre + Part(axis) * end;
                Quad(middle - u - v, middle + u - v, middle + u + v, middle - u + v, colour);
            }
        return this;

        Vector3 Part(int axis) => new(axis == 0 ? size.X / 2 : 0, axis == 1 ? size.Y / 2 : 0, axis == 2 ? size.Z / 2 : 0);
    }

    public SolidBuilder Box(float x, float y, float z, float width, float height, float length, uint colour) =>
        Box(new Vector3(x, y, z), new(width, height, length), colour);

    public Mesh Build(string name) => new([.. positions], [.. normals], [.. colours]) { Name = name };
}
