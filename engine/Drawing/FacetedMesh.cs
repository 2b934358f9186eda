using System.Numerics;

namespace Engine;

/// <summary>
/// A mesh whose triangles share vertices, so that it needs about one vertex per triangle instead of three. Each triangle has a single
/// normal and colour, which the graphics card reads from its last vertex. Triangles can therefore share a vertex unless both need it
/// as the last one and look different.
/// </summary>
sealed class FacetedMesh
{
    readonly List<Vector3> positions = [];
    readonly List<(Vector3 Normal, uint Colour)> faces = [];
    readonly List<bool> isTaken = [];
    readonly Dictionary<Vector3, List<ushort>> verticesAt = [];

    FacetedMesh(Mesh mesh)
    {
        var indices = new List<ushort>();
        for (var i = 0; i + 2 < mesh.Positions.Length; i += 3)
        {
            var face = (mesh.Normals[i + 2], mesh.Colours[i + 2]);
            var last = GetOrAddProvokingVertex(mesh, i, face);
            // Rotate the triangle's corners so that the vertex with its normal and colour comes last. This doesn't change the winding order.
            indices.Add(GetOrAddVertex(mesh.Positions[i + (last.Corner + 1) % 3], face));
            indices.Add(GetOrAddVertex(mesh.Positions[i + (last.Corner + 2) % 3], face));
            indices.Add(last.Index);
        }
        Indices = [.. indices];
    }

    public Vector3[] Positions => [.. positions];
    public Vector3[] Normals => [.. faces.Select(face => face.Normal)];
    public uint[] Colours => [.. faces.Select(face => face.Colour)];
    public ushort[] Indices { get; }

    /// <summary>Returns a mesh with shared vertices, or null if the mesh is smooth or too large for 16-bit indices.</summary>
    public static FacetedMesh? CreateIfFaceted(Mesh mesh)
    {
        if (mesh.Positions.Length > ushort.MaxValue) return null;
        for (var i = 0; i + 2 < mesh.Positions.Length; i += 3)
            for (var k = 1; k < 3; k++)
                if (mesh.Colours[i] != mesh.Colours[i + k] || Vector3.DistanceSquared(mesh.Normals[i], mesh.Normals[i + k]) > 1e-6f) return null;
        return new(mesh);
    }

    (int Corner, ushort Index) GetOrAddProvokingVertex(Mesh mesh, int first, (Vector3, uint) face)
    {
        for (var corner = 0; corner < 3; corner++)
            foreach (var index in GetOrAddVertexList(mesh.Positions[first + corner]))
                if (isTaken[index] && faces[index] == face) return (corner, index);
        for (var corner = 0; corner < 3; corner++)
            foreach (var index in GetOrAddVertexList(mesh.Positions[first + corner]))
                if (!isTaken[index])
                {
                    (isTaken[index], faces[index]) = (true, face);
                    return (corner, index);
                }
        return (2, AddVertex(mesh.Positions[first + 2], face, taken: true));
    }

    ushort GetOrAddVertex(Vector3 position, (Vector3, uint) face) =>
        GetOrAddVertexList(position) is { Count: > 0 } there ? there[0] : AddVertex(position, face, taken: false);

    List<ushort> GetOrAddVertexList(Vector3 position)
    {
        if (!verticesAt.TryGetValue(position, out var there)) verticesAt[position] = there = [];
        return there;
    }

    ushort AddVertex(Vector3 position, (Vector3, uint) face, bool taken)
    {
        var index = (ushort)positions.Count;
        positions.Add(position);
        faces.Add(face);
        isTaken.Add(taken);
        GetOrAddVertexList(position).Add(index);
        return index;
    }
}
