using Raylib_cs;

namespace Engine;

/// <summary>The flat triangles of one camera on the graphics card.</summary>
sealed unsafe class FlatBuffers
{
    const int Position = 0, Uv = 1, Colour = 3, Uv12 = 4;

    readonly StreamBuffer<DrawVertex> corners = new();
    readonly StreamBuffer<ushort> indices = new(isIndices: true);
    uint array;

    public void Write(ReadOnlySpan<DrawVertex> newCorners, ReadOnlySpan<ushort> newIndices)
    {
        if (newIndices.IsEmpty) return;
        if (array == 0) array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        corners.Write(newCorners);
        indices.Write(newIndices);
        Rlgl.DisableVertexArray();
    }

    public void Draw(int firstCorner, int first, int count)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(corners.Id);
        // Indices have 16 bits; moving the start of the attributes reaches the corners beyond.
        var start = firstCorner * sizeof(DrawVertex);
        Set(Position, 3, Rlgl.FLOAT, false, start);
        Set(Uv, 2, Rlgl.FLOAT, false, start + 12);
        Set(Colour, 4, Rlgl.UNSIGNED_BYTE, true, start + 20);
        Set(Uv12, 4, Rlgl.FLOAT, false, start + 24);
        Rlgl.EnableVertexBufferElement(indices.Id);
        Rlgl.DrawVertexArrayElements(first, count, null);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Covers everything, with corners from 0 to 1.</summary>
    public void DrawCover()
    {
        Rlgl.DisableBackfaceCulling();
        Write([new(), new() { Position = new(0, 1, 0) }, new() { Position = new(1, 1, 0) }, new() { Position = new(1, 0, 0) }], [0, 1, 2, 2, 3, 0]);
        Draw(0, 0, 6);
    }

    static void Set(uint place, int parts, int kind, bool isFraction, int start)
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
