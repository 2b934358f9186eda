using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Builds the simple shadows of moving objects. A shadow consists of a few soft ellipses, one for each horizontal slice of the mesh,
/// as seen from the sun.
/// </summary>
sealed class ShadowBlobs
{
    static readonly ConditionalWeakTable<Mesh, SolidSlice[]> slicesOf = [];
    static readonly Vector2[] corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];

    readonly List<DrawVertex> vertices = [];
    readonly List<ushort> indices = [];
    Vector3 low, high;

    public ReadOnlySpan<DrawVertex> Vertices => CollectionsMarshal.AsSpan(vertices);
    public ReadOnlySpan<ushort> Indices => CollectionsMarshal.AsSpan(indices);
    /// <summary>Rectangle around all shadows as seen from the sun: left, bottom, right, top.</summary>
    public Vector4 Bounds => new(low.X, low.Y, high.X, high.Y);
    /// <summary>Smallest depth of all shadows, as seen from the sun. <see cref="Farthest"/> is the largest.</summary>
    public float Nearest => low.Z;
    public float Farthest => high.Z;

    public void Build(ReadOnlySpan<ShadowCaster> casters, in Matrix4x4 sunSpace)
    {
        vertices.Clear();
        indices.Clear();
        (low, high) = (Vector3.One, Vector3.Zero);
        foreach (ref readonly var caster in casters)
        {
            // The indices have 16 bits, which are enough for some 5,000 shadows.
            if (vertices.Count > ushort.MaxValue - 64) return;
            var space = caster.World * sunSpace;
            var place = Vector3.Transform(caster.Mesh.Centre, space);
            if (place.X is < 0 or > 1 || place.Y is < 0 or > 1) continue;
            foreach (ref readonly var slice in slicesOf.GetValue(caster.Mesh, static mesh => SolidSlice.MeasureSlices(mesh)).AsSpan()) Add(slice, space);
        }
    }

    void Add(in SolidSlice slice, in Matrix4x4 space)
    {
        var centre = Vector3.Transform(slice.Centre, space);
        Vector3 across = new(space.M11, space.M21, space.M31), up = new(space.M12, space.M22, space.M32);
        var (xx, xy, yy) = (slice.GetCovariance(across, across), slice.GetCovariance(across, up), slice.GetCovariance(up, up));
        if (xx <= 0) return;
        // Two half axes of the ellipse that has the same extent as the slice.
        var first = new Vector2(xx, xy) / MathF.Sqrt(xx);
        var second = new Vector2(0, MathF.Sqrt(MathF.Max(0, yy - xy * xy / xx)));

        var start = vertices.Count;
        foreach (var corner in corners)
        {
            var place = centre + new Vector3(first * corner.X + second * corner.Y, 0);
            vertices.Add(new() { Position = place, Uv = corner });
            low = Vector3.Min(low, place);
            high = Vector3.Max(high, place);
        }
        foreach (var corner in FlatQuad.Triangles) indices.Add((ushort)(start + corner));
    }
}
