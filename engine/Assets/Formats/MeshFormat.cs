using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The binary format of meshes: the number of triangles, then the three corners of each, then one colour for each. Triangles are
/// flat, so their normals are calculated from the corners.
/// </summary>
static class MeshFormat
{
    const int TriangleSize = 3 * 12 + 4;

    public static byte[] Encode(ReadOnlySpan<Vector3> corners, ReadOnlySpan<uint> colours)
    {
        var bytes = new byte[4 + colours.Length * TriangleSize];
        MemoryMarshal.Write(bytes, colours.Length);
        MemoryMarshal.AsBytes(corners).CopyTo(bytes.AsSpan(4));
        MemoryMarshal.AsBytes(colours).CopyTo(bytes.AsSpan(4 + corners.Length * 12));
        return bytes;
    }

    public static Mesh Read(byte[] bytes, string name)
    {
        var count = bytes.Length < 4 ? -1 : MemoryMarshal.Read<int>(bytes);
        if (count < 0 || bytes.Length != 4 + (long)count * TriangleSize) throw new InvalidDataException("Its triangles are incomplete.");
        var corners = MemoryMarshal.Cast<byte, Vector3>(bytes.AsSpan(4, count * 36)).ToArray();
        var colours = MemoryMarshal.Cast<byte, uint>(bytes.AsSpan(4 + count * 36));
        var normals = new Vector3[corners.Length];
        var painted = new uint[corners.Length];
        for (var i = 0; i < corners.Length; i += 3)
        {
            // Corners are in clockwise order when seen from outside, in a left-handed coordinate system.
            var normal = Vector3.Normalize(Vector3.Cross(corners[i + 1] - corners[i], corners[i + 2] - corners[i]));
            normals.AsSpan(i, 3).Fill(normal);
            painted.AsSpan(i, 3).Fill(colours[i / 3]);
        }
        return new(corners, normals, painted) { Name = name };
    }
}
