using System.Numerics;

namespace Engine;

/// <summary>
/// Creates the mesh that draws an outline around another one: the same surface turned inside out. At every corner, the normals point
/// away from the surface, so that a shader can widen it without gaps.
/// </summary>
static class ShellMesh
{
    public static Mesh Create(Mesh mesh)
    {
        var (normals, neighbours) = (new Dictionary<Vector3, Vector3>(), new Dictionary<Vector3, (Vector3 Sum, int Count)>());
        for (var i = 0; i < mesh.Positions.Length; i++)
        {
            var (place, first) = (mesh.Positions[i], i - i % 3);
            normals[place] = normals.GetValueOrDefault(place) + mesh.Normals[i];
            var (sum, count) = neighbours.GetValueOrDefault(place);
            neighbours[place] = (sum + mesh.Positions[first + (i + 1) % 3] + mesh.Positions[first + (i + 2) % 3], count + 2);
        }
        var length = mesh.Positions.Length;
        var (positions, outwards, colours) = (new Vector3[length], new Vector3[length], new uint[length]);
        for (var i = 0; i < length; i++)
        {
            var place = positions[length - 1 - i] = mesh.Positions[i];
            outwards[length - 1 - i] = GetOutwardDirection(place, normals[place], neighbours[place]);
        }
        Array.Fill(colours, uint.MaxValue);
        return new(positions, outwards, colours) { Name = mesh.Name };
    }

    /// <summary>
    /// Returns the direction that points away from the mesh at a corner. At thin sheets, the normals of both sides cancel each other
    /// out, so the direction away from the neighbouring corners is used instead.
    /// </summary>
    static Vector3 GetOutwardDirection(Vector3 place, Vector3 normals, (Vector3 Sum, int Count) neighbours)
    {
        var way = normals.Length() > 0.3f ? normals : place - neighbours.Sum / neighbours.Count;
        return way.LengthSquared() > 1e-10f ? Vector3.Normalize(way) : Vector3.UnitY;
    }
}
