using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What throws shadows in this frame, whichever camera sees it.</summary>
sealed class ShadowCasters
{
    readonly List<ShadowCaster> moving = [], settled = [];
    List<ShadowCaster> still = [], stillBefore = [];
    int frame;

    public ReadOnlySpan<ShadowCaster> Static => CollectionsMarshal.AsSpan(still);
    public ReadOnlySpan<ShadowCaster> Dynamic => CollectionsMarshal.AsSpan(moving);
    /// <summary>
    /// Grows when something among those that never move came or went, or moved after all and has come to rest. Until then
    /// its old shadow must do: to draw all of them anew takes longer than a frame. Who only jumped comes back to it.
    /// </summary>
    public int StaticVersion { get; private set; }

    public void Begin()
    {
        frame++;
        (still, stillBefore) = (stillBefore, still);
        still.Clear();
        moving.Clear();
    }

    public void Add(Renderer by, Mesh mesh, in Matrix4x4 world)
    {
        if (by.ShadowFrame == frame) return;
        by.ShadowFrame = frame;
        (by is MeshRenderer { IsStatic: true } ? still : moving).Add(new(mesh, world));
    }

    /// <summary>After the last one of a frame.</summary>
    public void Finish()
    {
        var before = CollectionsMarshal.AsSpan(stillBefore);
        var differs = !Static.SequenceEqual(before);
        var moves = differs && AreSameMeshes(Static, before);
        if (moves || Static.SequenceEqual(CollectionsMarshal.AsSpan(settled))) return;
        StaticVersion++;
        settled.Clear();
        settled.AddRange(Static);
    }

    static bool AreSameMeshes(ReadOnlySpan<ShadowCaster> some, ReadOnlySpan<ShadowCaster> others)
    {
        if (some.Length != others.Length) return false;
        for (var i = 0; i < some.Length; i++)
            if (some[i].Mesh != others[i].Mesh) return false;
        return true;
    }
}

readonly record struct ShadowCaster(Mesh Mesh, Matrix4x4 World);
