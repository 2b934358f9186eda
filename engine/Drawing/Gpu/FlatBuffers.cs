using Raylib_cs;

namespace Engine;

/// <summary>The vertices and indices of one camera's flat triangles on the graphics card.</summary>
sealed unsafe class FlatBuffers
{
    /// <summary>The locations of the vertex attributes in Shaders/outline.vert, which has all of them.</summary>
    const int Position = 0, Uv = 1, Colour = 3, Uv12 = 4;

    readonly StreamBuffer<DrawVertex> corners = new();
    readonly StreamBuffer<ushort> indices = new(isIndices: true);
    uint array;

    public void UploadTriangles(ReadOnlySpan<DrawVertex> newCorners, ReadOnlySpan<ushort> newIndices)
    {
        if (newIndices.IsEmpty) return;
        if (array == 0) array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        corners.WriteToNextBuffer(newCorners);
        indices.WriteToNextBuffer(newIndices);
        Rlgl.DisableVertexArray();
    }

    public void Draw(int firstCorner, int first, int count)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(corners.Id);
        // Indices have only 16 bits. Moving the start of the vertex attributes makes it possible to reach vertices beyond that limit.
        var start = firstCorner * sizeof(DrawVertex);
        SetVertexAttribute(Position, 3, Rlgl.FLOAT, false, start);
        SetVertexAttribute(Uv, 2, Rlgl.FLOAT, false, start + 12);
        SetVertexAttribute(Colour, 4, Rlgl.UNSIGNED_BYTE, true, start + 20);
        SetVertexAttribute(Uv12, 4, Rlgl.FLOAT, false, start + 24);
        Rlgl.EnableVertexBufferElement(indices.Id);
        Rlgl.DrawVertexArrayElements(first, count, null);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Draws a rectangle over the whole render target. Its vertex positions go from 0 to 1.</summary>
    public void DrawFullscreen()
    {
        Rlgl.DisableBackfaceCulling();
        UploadTriangles([new(), new() { Position = new(0, 1, 0) }, new() { Position = new(1, 1, 0) }, new() { Position = new(1, 0, 0) }], [0, 1, 2, 2, 3, 0]);
        Draw(0, 0, 6);
    }

    static void SetVertexAttribute(uint place, int parts, int kind, bool isFraction, int start)
    {
        Rlgl.EnableVertexAttribute(place);
        Rlgl.SetVertexAttribute(place, parts, kind, isFraction, sizeof(DrawVertex), start);
    }

    public void Unload()
    {
        if (array != 0) Rlgl.UnloadVertexArray(array);
        corners.Unload();
        indices.Unload();
    }
}
