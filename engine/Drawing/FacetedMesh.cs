using System.Numerics;

namespace Engine;

/// <summary>
/// A mesh with its corners shared. Faces have one normal and one colour, which the card reads at the last
/// corner of each triangle; so neighbours may share every corner of which no other face needs to be last.
/// That leaves about one corner for a triangle instead of three.
/// </summary>
sealed class FacetedMesh
{
    readonly List<Vector3> positions = [];
    readonly List<(Vector3 Normal, uint Colour)> faces = [];
    readonly List<bool> isTaken = [];
    readonly Dictionary<Vector3, List<ushort>> cornersAt = [];

    FacetedMesh(Mesh mesh)
    {
        var indices = new List<ushort>();
        for (var i = 0; i + 2 < mesh.Positions.Length; i += 3)
        {
            var face = (mesh.Normals[i + 2], mesh.Colours[i + 2]);
            var last = FindLast(mesh, i, face);
            // Turned so that the corner with the face's look comes last; the winding stays.
            indices.Add(Any(mesh.Positions[i + (last.Corner + 1) % 3], face));
            indices.Add(Any(mesh.Positions[i + (last.Corner + 2) % 3], face));
            indices.Add(last.Index);
        }
        Indices = [.. indices];
    }

    public Vector3[] Positions => [.. positions];
    public Vector3[] Normals => [.. faces.Select(face => face.Normal)];
    public uint[] Colours => [.. faces.Select(face => face.Colour)];
    public ushort[] Indices { get; }

    /// <summary>None for meshes that are smooth, or too large for 16 bits.</summary>
    public static FacetedMesh? TryMake(Mesh mesh)
    {
        if (mesh.Positions.Length > ushort.MaxValue) return null;
        for (var i = 0; i + 2 < mesh.Positions.Length; i += 3)
            for (var k = 1; k < 3; k++)
                if (mesh.Colours[i] != mesh.Colours[i + k] || Vector3.DistanceSquared(mesh.Normals[i], mesh.Normals[i + k]) > 1e-6f) return null;
        return new(mesh);
    }

    (int Corner, ushort Index) FindLast(Mesh mesh, int first, (Vector3, uint) face)
    {
        for (var corner = 0; corner < 3; corner++)
            foreach (var index in At(mesh.Positions[first + corner]))
                if (isTaken[index] && faces[index] == face) return (corner, index);
        for (var corner = 0; corner < 3; corner++)
            foreach (var index in At(mesh.Positions[first + corner]))
                if (!isTaken[index])
                {
                    (isTaken[index], faces[index]) = (true, face);
                    return (corner, index);
                }
        return (2, New(mesh.Positions[first + 2], face, taken: true));
    }

    ushort Any(Vector3 position, (Vector3, uint) face) =>
        At(position) is { Count: > 0 } there ? there[0] : New(position, face, taken: false);

    List<ushort> At(Vector3 position)
    {
        if (!cornersAt.TryGetValue(position, out var there)) cornersAt[position] = there = [];
        return there;
    }

    ushort New(Vector3 position, (Vector3, uint) face, bool taken)
    {
        var index = (ushort)positions.Count;
        positions.Add(position);
        faces.Add(face);
        isTaken.Add(taken);
        At(position).Add(index);
        return index;
    }
}
