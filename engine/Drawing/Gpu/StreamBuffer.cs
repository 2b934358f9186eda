using Raylib_cs;

namespace Engine;

/// <summary>
/// Memory of the graphics card that is written anew for every camera. It takes turns between several
/// buffers: writing into one that is still being drawn from would wait for the card.
/// </summary>
sealed unsafe class StreamBuffer<T>(bool isIndices = false) where T : unmanaged
{
    const int Turns = 4;

    readonly uint[] ids = new uint[Turns];
    readonly int[] room = new int[Turns];
    int turn;

    public uint Id => ids[turn];

    public void Write(ReadOnlySpan<T> items)
    {
        if (items.IsEmpty) return;
        turn = (turn + 1) % Turns;
        if (room[turn] < items.Length) Grow(items.Length);
        fixed (T* data = items)
            if (isIndices) Rlgl.UpdateVertexBufferElements(Id, data, items.Length * sizeof(T), 0);
            else Rlgl.UpdateVertexBuffer(Id, data, items.Length * sizeof(T), 0);
    }

    void Grow(int items)
    {
        Unload(turn);
        room[turn] = Math.Max(1024, items * 3 / 2);
        var bytes = room[turn] * sizeof(T);
        ids[turn] = isIndices ? Rlgl.LoadVertexBufferElement(null, bytes, true) : Rlgl.LoadVertexBuffer(null, bytes, true);
    }

    void Unload(int at)
    {
        if (ids[at] != 0) Rlgl.UnloadVertexBuffer(ids[at]);
        ids[at] = 0;
    }

    public void Unload()
    {
        for (var i = 0; i < Turns; i++) Unload(i);
    }
}
