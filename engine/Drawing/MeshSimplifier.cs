using System.Numerics;

namespace Engine;

/// <summary>
/// Creates a version of a mesh with fewer triangles, for objects that are small on the screen. Edges are collapsed to points as long
/// as the surface moves no farther than a tolerance. The borders between colours are preserved in the same way.
/// </summary>
sealed class MeshSimplifier
{
    readonly List<Vector3> points = [];
    readonly List<Quadric> errors = [];
    readonly List<Face> faces = [];
    readonly List<List<Face>> facesAt = [];
    readonly float maxError;

    sealed class Face(uint colour, int[] corners)
    {
        public uint Colour { get; } = colour;
        public int[] Corners { get; } = corners;
        public bool IsCollapsed => Corners[0] == Corners[1] || Corners[1] == Corners[2] || Corners[2] == Corners[0];
    }

    MeshSimplifier(Mesh mesh, float tolerance)
    {
        maxError = tolerance * tolerance;
        var known = new Dictionary<Vector3, int>();
        for (var i = 0; i + 2 < mesh.Positions.Length; i += 3)
        {
            // The graphics card, too, reads a triangle's colour from its last vertex.
            var face = new Face(mesh.Colours[i + 2], [IndexOf(mesh.Positions[i]), IndexOf(mesh.Positions[i + 1]), IndexOf(mesh.Positions[i + 2])]);
            if (face.IsCollapsed) continue;
            faces.Add(face);
            foreach (var corner in face.Corners) facesAt[corner].Add(face);
        }
        foreach (var face in faces) AddPlanesToErrors(face);

        int IndexOf(Vector3 point)
        {
            if (known.TryGetValue(point, out var index)) return index;
            points.Add(point);
            errors.Add(default);
            facesAt.Add([]);
            return known[point] = points.Count - 1;
        }
    }

    public static Mesh CreateSimplified(Mesh mesh, float tolerance)
    {
        var coarse = new MeshSimplifier(mesh, tolerance);
        while (coarse.TryCollapseBestEdge()) { }
        return coarse.BuildMesh(mesh.Name);
    }

    Vector3 GetCrossProduct(Face face) => Vector3.Cross(points[face.Corners[1]] - points[face.Corners[0]], points[face.Corners[2]] - points[face.Corners[0]]);

    /// <summary>
    /// Adds the plane of a face to the errors of its corners. Where the colour of the surface ends, it also adds an upright plane
    /// along the edge, which keeps the border in place.
    /// </summary>
    void AddPlanesToErrors(Face face)
    {
        var normal = Vector3.Normalize(GetCrossProduct(face));
        foreach (var corner in face.Corners) errors[corner] += Quadric.CreateFromPlane(points[corner], normal);
        for (var i = 0; i < 3; i++)
        {
            var (from, to) = (face.Corners[i], face.Corners[(i + 1) % 3]);
            if (facesAt[from].Exists(other => other != face && other.Colour == face.Colour && other.Corners.Contains(to))) continue;
            var plane = Quadric.CreateFromPlane(points[from], Vector3.Normalize(Vector3.Cross(points[to] - points[from], normal)));
            errors[from] += plane;
            errors[to] += plane;
        }
    }

    /// <summary>Searches all edges for the best one. That is slow, but each mesh is simplified only once, and on another thread.</summary>
    bool TryCollapseBestEdge()
    {
        var (best, kept, gone, place) = (maxError, -1, -1, Vector3.Zero);
        foreach (var face in faces)
            for (var i = 0; i < 3; i++)
            {
                var (a, b) = (face.Corners[i], face.Corners[(i + 1) % 3]);
                var sum = errors[a] + errors[b];
                foreach (var candidate in (ReadOnlySpan<Vector3>)[points[a], points[b], (points[a] + points[b]) / 2])
                    if (sum.GetMeanSquaredDistance(candidate) is var error && error < best && !WouldFlipFace(a, b, candidate)
                        && !WouldFlipFace(b, a, candidate))
                        (best, kept, gone, place) = (error, a, b, candidate);
            }
        if (kept < 0) return false;

        points[kept] = place;
        errors[kept] += errors[gone];
        foreach (var face in facesAt[gone])
        {
            face.Corners[Array.IndexOf(face.Corners, gone)] = kept;
            if (!face.IsCollapsed) facesAt[kept].Add(face);
        }
        faces.RemoveAll(static face => face.IsCollapsed);
        foreach (var list in facesAt) list.RemoveAll(static face => face.IsCollapsed);
        return true;
    }

    /// <summary>Returns whether moving a corner would flip one of its faces. Faces that disappear with the collapsed edge don't count.</summary>
    bool WouldFlipFace(int corner, int other, Vector3 place)
    {
        var before = points[corner];
        foreach (var face in facesAt[corner])
        {
            if (face.Corners.Contains(other)) continue;
            var old = GetCrossProduct(face);
            points[corner] = place;
            var now = GetCrossProduct(face);
            points[corner] = before;
            if (Vector3.Dot(old, now) < old.Length() * now.Length() * 0.3f) return true;
        }
        return false;
    }

    Mesh BuildMesh(string name)
    {
        var corners = faces.SelectMany(face => face.Corners,
            (face, corner) => (Place: points[corner], Normal: Vector3.Normalize(GetCrossProduct(face)), face.Colour))
            .ToList();
        return new([.. corners.Select(corner => corner.Place)], [.. corners.Select(corner => corner.Normal)],
            [.. corners.Select(corner => corner.Colour)]) { Name = name };
    }

    /// <summary>
    /// Sums up planes, and returns the mean squared distance of a point from them. This is the error that results from moving a corner to this point.
    /// </summary>
    readonly record struct Quadric(Vector3 Squares, Vector3 Products, Vector3 Linear, float Constant, int Planes)
    {
        public static Quadric CreateFromPlane(Vector3 point, Vector3 n)
        {
            var away = -Vector3.Dot(point, n);
            return new(n * n, new(n.X * n.Y, n.X * n.Z, n.Y * n.Z), n * away, away * away, 1);
        }

        public float GetMeanSquaredDistance(Vector3 p) =>
            (Vector3.Dot(Squares, p * p) + 2 * (Vector3.Dot(Products, new(p.X * p.Y, p.X * p.Z, p.Y * p.Z)) + Vector3.Dot(Linear, p)) + Constant) / Planes;

        public static Quadric operator +(Quadric a, Quadric b) =>
            new(a.Squares + b.Squares, a.Products + b.Products, a.Linear + b.Linear, a.Constant + b.Constant, a.Planes + b.Planes);
    }
}
