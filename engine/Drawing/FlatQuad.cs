using System.Numerics;

namespace Engine;

/// <summary>Creates the vertices of a flat rectangle, in the order upper left, upper right, lower right, lower left.</summary>
static class FlatQuad
{
    public static ReadOnlySpan<ushort> Triangles => [0, 1, 2, 2, 3, 0];

    public static void SetVertices(Span<DrawVertex> corners, Vector3 lowerLeft, Vector3 right, Vector3 up, in SpriteSource source, uint colour)
    {
        corners[0] = new() { Position = lowerLeft + up, Uv = source.Min, Colour = colour };
        corners[1] = new() { Position = lowerLeft + up + right, Uv = new(source.Max.X, source.Min.Y), Colour = colour };
        corners[2] = new() { Position = lowerLeft + right, Uv = source.Max, Colour = colour };
        corners[3] = new() { Position = lowerLeft, Uv = new(source.Min.X, source.Max.Y), Colour = colour };
    }
}
