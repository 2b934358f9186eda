using Raylib_cs;

namespace Engine;

/// <summary>
/// Vertices, indices or transforms on the graphics card that are written again for every camera. Alternates between several buffers, because
/// writing to one that is still being drawn would have to wait for the graphics card.
/// </summary>
sealed unsafe class StreamBuffer<T>(bool isIndices = false) where T : unmanaged
{
    const int BufferCount = 4;

    readonly uint[] ids = new uint[BufferCount];
    readonly int[] capacities = new int[BufferCount];
    int current;

    public uint Id => ids[current];

    public void WriteToNextBuffer(ReadOnlySpan<T> items)
    {
        if (items.IsEmpty) return;
        current = (current + 1) % BufferCount;
        if (capacities[current] < items.Length) Grow(items.Length);
        fixed (T* data = items)
            if (isIndices) Rlgl.UpdateVertexBufferElements(Id, data, items.Length * sizeof(T), 0);
            else Rlgl.UpdateVertexBuffer(Id, data, items.Length * sizeof(T), 0);
    }

    void Grow(int items)
    {
        Unload(current);
        capacities[current] = Math.Max(1024, items * 3 / 2);
        var bytes = capacities[current] * sizeof(T);
        ids[current] = isIndices ? Rlgl.LoadVertexBufferElement(null, bytes, true) : Rlgl.LoadVertexBuffer(null, bytes, true);
    }

    void Unload(int at)
    {
        if (ids[at] != 0) Rlgl.UnloadVertexBuffer(ids[at]);
        ids[at] = 0;
    }

    public void Unload()
    {
        for (var i = 0; i < BufferCount; i++) Unload(i);
    }
}
