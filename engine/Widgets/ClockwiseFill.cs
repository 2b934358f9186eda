using System.Numerics;

namespace Engine;

/// <summary>Cuts a mesh down to a sector that grows clockwise from twelve o'clock, as for a round progress bar.</summary>
static class ClockwiseFill
{
    static readonly List<GraphicVertex> stream = [], polygon = [], cut = [];

    public static void CutToSector(MeshBuilder mesh, Vector2 centre, float fill)
    {
        if (fill >= 1) return;
        mesh.CopyTriangleCornersTo(stream);
        mesh.Clear();
        if (fill <= 0) return;
        var (sin, cos) = MathF.SinCos(fill * MathF.Tau);
        // Points away from the sector's moving edge, into the part that it has already passed.
        var passed = new Vector2(-cos, sin);
        for (var i = 0; i < stream.Count; i += 3)
        {
            // A sector is convex only up to a half circle. A larger one is built from the right half and the remaining sector on the left.
            if (fill > 0.5f)
            {
                AddClippedTriangle(mesh, i, centre, Vector2.UnitX, Vector2.Zero);
                AddClippedTriangle(mesh, i, centre, -Vector2.UnitX, passed);
            }
            else AddClippedTriangle(mesh, i, centre, Vector2.UnitX, passed);
        }
    }

    /// <summary>Clips a triangle against one or two lines through the centre, and adds the part on their positive sides to the mesh.</summary>
    static void AddClippedTriangle(MeshBuilder mesh, int first, Vector2 centre, Vector2 side1, Vector2 side2)
    {
        polygon.Clear();
        for (var i = 0; i < 3; i++) polygon.Add(stream[first + i]);
        ClipPolygon(centre, side1);
        if (side2 != Vector2.Zero) ClipPolygon(centre, side2);
        var start = mesh.Vertices.Count;
        if (polygon.Count < 3) return;
        mesh.Vertices.AddRange(polygon);
        for (var i = 2; i < polygon.Count; i++) mesh.AddTriangle(start, start + i - 1, start + i);
    }

    static void ClipPolygon(Vector2 centre, Vector2 side)
    {
        cut.Clear();
        for (var i = 0; i < polygon.Count; i++)
        {
            var (a, b) = (polygon[i], polygon[(i + 1) % polygon.Count]);
            var (inA, inB) = (Side(a), Side(b));
            if (inA >= 0) cut.Add(a);
            if (inA * inB >= 0) continue;
            var t = inA / (inA - inB);
            a.Position = Vector3.Lerp(a.Position, b.Position, t);
            a.Uv = Vector2.Lerp(a.Uv, b.Uv, t);
            cut.Add(a);
        }
        polygon.Clear();
        polygon.AddRange(cut);

        float Side(in GraphicVertex vertex) => Vector2.Dot(new Vector2(vertex.Position.X, vertex.Position.Y) - centre, side);
    }
}
