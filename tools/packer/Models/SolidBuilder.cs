using System.Numerics;

namespace Packer.Models;

/// <summary>
/// Collects the triangles of a solid. Their corners are in clockwise order when seen from outside. The x axis points right, y up and z away from the viewer.
/// </summary>
sealed class SolidBuilder
{
    readonly Stack<Matrix4x4> places = new([Matrix4x4.Identity]);

    public List<Vector3> Corners { get; } = [];
    public List<uint> Colours { get; } = [];
    /// <summary>
    /// Maximum random displacement of corners. Corners at the same position are displaced equally, so that there are no gaps between triangles.
    /// </summary>
    public float Roughness { get; set; }

    public void PushTransform(Matrix4x4 place) => places.Push(place * places.Peek());
    public void PopTransform() => places.Pop();

    public void AddTriangle(Vector3 a, Vector3 b, Vector3 c, Paint paint)
    {
        var place = places.Peek();
        (a, b, c) = (TransformCorner(a, place), TransformCorner(b, place), TransformCorner(c, place));
        if (Vector3.Cross(b - a, c - a).LengthSquared() < 1e-14f) return;
        // A mirrored transform reverses the order of the corners, so swap two of them.
        Corners.AddRange(place.GetDeterminant() < 0 ? [a, c, b] : [a, b, c]);
        Colours.Add(paint.Packed);
    }

    public void AddQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Paint paint)
    {
        AddTriangle(a, b, c, paint);
        AddTriangle(a, c, d, paint);
    }

    /// <summary>Adds a profile that is rotated around the vertical axis. Its points are (distance from the axis, height), from bottom to top.</summary>
    public void AddSurfaceOfRevolution(int sides, ReadOnlySpan<Vector2> profile, Paint paint)
    {
        for (var i = 0; i < sides; i++)
            for (var k = 0; k + 1 < profile.Length; k++)
            {
                var (low, high) = (profile[k], profile[k + 1]);
                AddQuad(Around(low, i), Around(high, i), Around(high, i + 1), Around(low, i + 1), paint);
            }

        Vector3 Around(Vector2 point, int side)
        {
            var (sin, cos) = MathF.SinCos(side % sides * MathF.Tau / sides);
            return new(point.X * cos, point.Y, point.X * sin);
        }
    }

    public void AddBall(float radius, int sides, int rings, Paint paint)
    {
        var profile = new Vector2[rings + 1];
        for (var i = 0; i <= rings; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / rings - MathF.PI / 2);
            profile[i] = new(i == 0 || i == rings ? 0 : radius * cos, radius * sin);
        }
        AddSurfaceOfRevolution(sides, profile, paint);
    }

    public void AddBox(Vector3 size, Paint paint)
    {
        Face(Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ);
        Face(Vector3.UnitY, Vector3.UnitZ, Vector3.UnitX);
        Face(Vector3.UnitZ, Vector3.UnitX, Vector3.UnitY);

        void Face(Vector3 outwards, Vector3 u, Vector3 v)
        {
            var half = size / 2;
            AddQuad((outwards - u - v) * half, (outwards + u - v) * half, (outwards + u + v) * half, (outwards - u + v) * half, paint);
            AddQuad((-outwards - u - v) * half, (-outwards - u + v) * half, (-outwards + u + v) * half, (-outwards + u - v) * half, paint);
        }
    }

    Vector3 TransformCorner(Vector3 corner, in Matrix4x4 place)
    {
        if (Roughness > 0) corner += GetRandomDisplacement(corner) * Roughness;
        return Vector3.Transform(corner, place);
    }

    static Vector3 GetRandomDisplacement(Vector3 at)
    {
        var seed = GetStableHash(at);
        return new(Part(seed), Part(seed >> 8), Part(seed >> 16));
        static float Part(uint bits) => (bits & 255) / 127.5f - 1;
    }

    /// <summary>Returns a hash that is the same on every machine and in every run, unlike <see cref="object.GetHashCode"/>.</summary>
    static uint GetStableHash(Vector3 at)
    {
        var hash = 2166136261u;
        foreach (var part in (ReadOnlySpan<float>)[at.X, at.Y, at.Z]) hash = (hash ^ (uint)(int)MathF.Round(part * 1000)) * 16777619u;
        return hash ^ hash >> 15;
    }
}
