using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What throws shadows in this frame, whichever camera sees it.</summary>
sealed class ShadowCasters
{
    readonly List<Caster> moving = [];
    List<Caster> still = [], stillBefore = [];
    int frame;

    public ReadOnlySpan<Caster> Still => CollectionsMarshal.AsSpan(still);
    public ReadOnlySpan<Caster> Moving => CollectionsMarshal.AsSpan(moving);
    /// <summary>Something among those that never move came, went or moved after all.</summary>
    public bool StillChanged => !Still.SequenceEqual(CollectionsMarshal.AsSpan(stillBefore));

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
        (by is MeshView { IsStatic: true } ? still : moving).Add(new(mesh, world));
    }
}

readonly record struct Caster(Mesh Mesh, Matrix4x4 World);
