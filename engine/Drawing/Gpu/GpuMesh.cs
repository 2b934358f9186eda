/*
 * Uploads a mesh once and draws many instances of it with one call. GetOrCreate keeps the copy in
 * the mesh itself, and the constructor stores faceted meshes with shared vertices and indices,
 * others as plain triangles. The world matrices aren't part of the copy: Draw points the instance
 * attributes at the caller's buffer each time.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>The graphics card's copy of a mesh.</summary>
sealed unsafe class GpuMesh : IDisposable
{
    /// <summary>The locations of the vertex attributes in Shaders/instance.glsl.</summary>
    const int Position = 0, Normal = 2, Colour = 3, Instance = 9;

    readonly uint array, indices;
    readonly uint[] buffers;
    readonly int corners;

    GpuMesh(Mesh mesh)
    {
        var faceted = FacetedMesh.CreateIfFaceted(mesh);
        // Also serves as the number of indices, because a faceted mesh has three per triangle.
        // This requires the positions to form whole triangles.
        corners = mesh.Positions.Length;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffers =
        [
            UploadAttribute(faceted?.Positions ?? mesh.Positions, Position, 3, Rlgl.FLOAT, false),
            UploadAttribute(faceted?.Normals ?? mesh.Normals, Normal, 3, Rlgl.FLOAT, false),
            UploadAttribute(faceted?.Colours ?? mesh.Colours, Colour, 4, Rlgl.UNSIGNED_BYTE, true),
        ];
        // The vertex array remembers the index buffer bound while it is active, so this must come
        // before DisableVertexArray.
        if (faceted != null)
            fixed (ushort* data = faceted.Indices) indices = Rlgl.LoadVertexBufferElement(data, corners * sizeof(ushort), false);
        // A matrix takes four attribute locations, one per row. The divisor 1 advances them once
        // per instance instead of once per vertex.
        for (uint row = 0; row < 4; row++)
        {
            Rlgl.EnableVertexAttribute(Instance + row);
            Rlgl.SetVertexAttributeDivisor(Instance + row, 1);
        }
        Rlgl.DisableVertexArray();
    }

    static uint UploadAttribute<T>(T[] values, uint place, int parts, int kind, bool isFraction) where T : unmanaged
    {
        uint id;
        fixed (T* data = values) id = Rlgl.LoadVertexBuffer(data, values.Length * sizeof(T), false);
        Rlgl.SetVertexAttribute(place, parts, kind, isFraction, 0, 0);
        Rlgl.EnableVertexAttribute(place);
        return id;
    }

    /// <summary>
    /// While DeviceCopy is set, later changes to the mesh's arrays don't reach the graphics card.
    /// </summary>
    public static GpuMesh GetOrCreate(Mesh mesh) => (GpuMesh)(mesh.DeviceCopy ??= new GpuMesh(mesh));

    /// <summary>
    /// Draws the mesh <paramref name="count"/> times. The buffer <paramref name="instances"/> contains the world matrices, from
    /// position <paramref name="first"/> on.
    /// </summary>
    public void Draw(uint instances, int first, int count)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(instances);
        // Skips the matrices before the first one, then the rows before this one. With 64 bytes
        // per matrix and 16 per row, first = 2 and row = 1 start at byte 144.
        for (var row = 0; row < 4; row++)
            Rlgl.SetVertexAttribute((uint)(Instance + row), 4, Rlgl.FLOAT, false, sizeof(Matrix4x4), first * sizeof(Matrix4x4) + row * sizeof(Vector4));
        if (indices == 0) Rlgl.DrawVertexArrayInstanced(0, corners, count);
        else Rlgl.DrawVertexArrayElementsInstanced(0, corners, null, count);
        Rlgl.DisableVertexArray();
    }

    public void Dispose()
    {
        // Rlgl calls need the graphics context of an open window.
        if (!GameWindow.IsOpen) return;
        Rlgl.UnloadVertexArray(array);
        foreach (var buffer in buffers) Rlgl.UnloadVertexBuffer(buffer);
        if (indices != 0) Rlgl.UnloadVertexBuffer(indices);
    }
}
