using System.Numerics;

namespace Engine;

/// <summary>Builds the triangles of a band that follows a list of points. The band keeps its width at bends.</summary>
sealed class LineBand
{
    /// <summary>
    /// Maximum distance of the outer corner from the line at a bend, in half widths of the band. Without this limit, the corners of
    /// sharp bends would stick out far.
    /// </summary>
    const float MaxMitre = 2.5f;

    DrawVertex[] corners = [];
    ushort[] triangles = [];
    int count;

    public ReadOnlySpan<DrawVertex> Corners => corners.AsSpan(0, count * 2);
    public ReadOnlySpan<ushort> Triangles => triangles.AsSpan(0, Math.Max(0, count - 1) * 6);

    /// <summary>Builds the triangles of the band. It faces the position <paramref name="eye"/>, or lies flat on the ground if that is null.</summary>
    /// <param name="tiling">Number of texture repeats per unit of length.</param>
    /// <param name="passed">Distance by which the texture has moved towards the last point, in repeats.</param>
    public void Build(ReadOnlySpan<Vector3> points, float width, float tiling, float passed, Vector3? eye, uint colour)
    {
        ReserveVertices(points.Length * 3);
        count = 0;
        var (at, along) = (points[0], -passed);
        var (wayBefore, sideBefore) = (Vector3.Zero, Vector3.Zero);
        foreach (var next in points[1..])
        {
            var way = next - at;
            var length = way.Length();
            // Skip repeated points, because there is no direction from one to the other.
            if (length < 1e-5f) continue;
            way /= length;
            var side = Vector3.Cross(way, eye is { } from ? Vector3.Normalize(from - at) : Vector3.UnitY);
            if (side.LengthSquared() < 1e-8f) continue;
            side = Vector3.Normalize(side) * width / 2;

            if (count == 0) Add(at, side, along, colour);
            else AddBend(at, wayBefore, way, sideBefore, side, along, tiling, colour);
            along += length * tiling;
            (at, wayBefore, sideBefore) = (next, way, side);
        }
        if (count > 0) Add(at, sideBefore, along, colour);
    }

    /// <summary>
    /// Adds the vertices at a bend. At sharp bends, additional vertices before and after the corner keep the texture from being
    /// skewed along the whole band.
    /// </summary>
    void AddBend(Vector3 at, Vector3 wayIn, Vector3 wayOut, Vector3 sideIn, Vector3 sideOut, float along, float tiling, uint colour)
    {
        var half = sideOut.Length();
        var middle = sideIn + sideOut;
        middle = middle.LengthSquared() < 1e-8f ? sideOut / half : Vector3.Normalize(middle);
        var mitre = MathF.Min(half / MathF.Max(Vector3.Dot(middle, sideOut), 1e-5f), MaxMitre);
        var reach = MathF.Sqrt(MathF.Max(0, mitre * mitre - 1)) * half;
        var isSharp = reach > half * 0.2f;
        if (isSharp) Add(at - wayIn * reach, sideIn, along - reach * tiling, colour);
        Add(at, middle * half * mitre, along, colour);
        if (isSharp) Add(at + wayOut * reach, sideOut, along + reach * tiling, colour);
    }

    void Add(Vector3 point, Vector3 side, float along, uint colour)
    {
        corners[count * 2] = new() { Position = point + side, Uv = new(along, 0), Colour = colour };
        corners[count * 2 + 1] = new() { Position = point - side, Uv = new(along, 1), Colour = colour };
        count++;
    }

    void ReserveVertices(int cuts)
    {
        if (corners.Length >= cuts * 2) return;
        corners = new DrawVertex[cuts * 4];
        triangles = new ushort[cuts * 12];
        for (var i = 0; i < cuts * 2; i++)
        {
            ReadOnlySpan<int> quad = [0, 2, 3, 3, 1, 0];
            for (var k = 0; k < 6; k++) triangles[i * 6 + k] = (ushort)(i * 2 + quad[k]);
        }
    }
}
