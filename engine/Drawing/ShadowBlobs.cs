using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The cheap shadows of what moves: a few soft ellipses for each solid, one for each slice of its height, as
/// the sun sees them.
/// </summary>
sealed class ShadowBlobs
{
    static readonly ConditionalWeakTable<Mesh, Slice[]> slicesOf = [];
    static readonly Vector2[] corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];

    readonly List<DrawVertex> vertices = [];
    readonly List<ushort> indices = [];
    Vector2 low, high;

    readonly record struct Slice(Vector3 Centre, Vector3 Half);

    public ReadOnlySpan<DrawVertex> Vertices => CollectionsMarshal.AsSpan(vertices);
    public ReadOnlySpan<ushort> Indices => CollectionsMarshal.AsSpan(indices);
    /// <summary>Left, bottom, right, top of all of them across the light.</summary>
    public Vector4 Bounds => new(low, high.X, high.Y);

    public void Make(ReadOnlySpan<Caster> casters, in Matrix4x4 sunSpace)
    {
        vertices.Clear();
        indices.Clear();
        (low, high) = (Vector2.One, Vector2.Zero);
        foreach (ref readonly var caster in casters)
        {
            if (vertices.Count > ushort.MaxValue - 64) return;
            var space = caster.World * sunSpace;
            var place = Vector3.Transform(caster.Mesh.Centre, space);
            if (place.X is < 0 or > 1 || place.Y is < 0 or > 1) continue;
            foreach (var slice in slicesOf.GetValue(caster.Mesh, static mesh => MakeSlices(mesh))) Add(slice, space);
        }
    }

    void Add(in Slice slice, in Matrix4x4 space)
    {
        var centre = Vector3.Transform(slice.Centre, space);
        Vector2 a = new Vector2(space.M11, space.M12) * slice.Half.X, b = new Vector2(space.M21, space.M22) * slice.Half.Y, c = new Vector2(space.M31, space.M32) * slice.Half.Z;
        // Three half axes of a ball, seen flat: the outline is the ellipse of this sum.
        float xx = a.X * a.X + b.X * b.X + c.X * c.X, xy = a.X * a.Y + b.X * b.Y + c.X * c.Y, yy = a.Y * a.Y + b.Y * b.Y + c.Y * c.Y;
        if (xx <= 0) return;
        var first = new Vector2(xx, xy) / MathF.Sqrt(xx);
        var second = new Vector2(0, MathF.Sqrt(MathF.Max(0, yy - xy * xy / xx)));

        var start = vertices.Count;
        foreach (var corner in corners)
        {
            var place = new Vector2(centre.X, centre.Y) + first * corner.X + second * corner.Y;
            vertices.Add(new() { Position = new(place, centre.Z), Uv = corner });
            low = Vector2.Min(low, place);
            high = Vector2.Max(high, place);
        }
        foreach (var corner in (ReadOnlySpan<int>)[0, 1, 2, 2, 3, 0]) indices.Add((ushort)(start + corner));
    }

    static Slice[] MakeSlices(Mesh mesh)
    {
        const int count = 3;
        var slices = new List<Slice>();
        var height = (mesh.Max.Y - mesh.Min.Y) / count;
        for (var i = 0; i < count; i++)
        {
            Vector3 min = new(float.MaxValue), max = new(float.MinValue);
            var (bottom, top) = (mesh.Min.Y + i * height, mesh.Min.Y + (i + 1) * height);
            for (var t = 0; t + 2 < mesh.Positions.Length; t += 3)
            {
                Vector3 a = mesh.Positions[t], b = mesh.Positions[t + 1], c = mesh.Positions[t + 2];
                var middle = (a.Y + b.Y + c.Y) / 3;
                if (middle < bottom || middle > top) continue;
                min = Vector3.Min(min, Vector3.Min(a, Vector3.Min(b, c)));
                max = Vector3.Max(max, Vector3.Max(a, Vector3.Max(b, c)));
            }
            // The soft edge lies half outside of the solid.
            if (min.X <= max.X) slices.Add(new((min + max) / 2, (max - min) / 2 * 1.15f));
        }
        return [.. slices];
    }
}
