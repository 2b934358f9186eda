using System.Numerics;

namespace Engine;

/// <summary>A horizontal slice of a mesh, approximated by an ellipsoid: the centre of its surface and its extent in each direction.</summary>
readonly struct SolidSlice
{
    const int Count = 3;
    /// <summary>
    /// Factor from the variance of a surface to the squared half width of its shadow. It is slightly too large on purpose, because
    /// shadows have soft edges.
    /// </summary>
    const float ToEdge = 2.9f;

    readonly Vector3 alongX, alongY, alongZ;

    SolidSlice(Vector3 centre, Vector3 x, Vector3 y, Vector3 z) => (Centre, alongX, alongY, alongZ) = (centre, x, y, z);

    public Vector3 Centre { get; }

    /// <summary>
    /// Returns the squared half width of the slice in a direction if both parameters are equal, otherwise the covariance of the two
    /// directions.
    /// </summary>
    public float GetCovariance(Vector3 a, Vector3 b) => Vector3.Dot(a, alongX * b.X + alongY * b.Y + alongZ * b.Z);

    /// <summary>Divides a mesh into horizontal slices. They are measured by surface area, so that spears and other thin parts hardly count.</summary>
    public static SolidSlice[] MeasureSlices(Mesh mesh)
    {
        var slices = new List<SolidSlice>(Count);
        var height = (mesh.Max.Y - mesh.Min.Y) / Count;
        for (var i = 0; i < Count; i++)
            if (TryMeasure(mesh, mesh.Min.Y + i * height, i == Count - 1 ? float.MaxValue : mesh.Min.Y + (i + 1) * height, out var slice)) slices.Add(slice);
        return [.. slices];
    }

    static bool TryMeasure(Mesh mesh, float bottom, float top, out SolidSlice slice)
    {
        var all = 0f;
        Vector3 sum = default, x = default, y = default, z = default;
        for (var i = 0; i + 2 < mesh.Positions.Length; i += 3)
        {
            Vector3 a = mesh.Positions[i], b = mesh.Positions[i + 1], c = mesh.Positions[i + 2];
            var middle = (a + b + c) / 3;
            if (middle.Y < bottom || middle.Y >= top) continue;
            var area = Vector3.Cross(b - a, c - a).Length();
            all += area;
            sum += middle * area;
            foreach (var (point, weight) in (ReadOnlySpan<(Vector3, float)>)[(a, 1), (b, 1), (c, 1), (middle, 9)])
            {
                var share = point * (area * weight / 12);
                (x, y, z) = (x + share * point.X, y + share * point.Y, z + share * point.Z);
            }
        }
        var centre = sum / MathF.Max(all, 1e-12f);
        slice = new(centre, (x / all - centre * centre.X) * ToEdge, (y / all - centre * centre.Y) * ToEdge, (z / all - centre * centre.Z) * ToEdge);
        return all > 0;
    }
}
