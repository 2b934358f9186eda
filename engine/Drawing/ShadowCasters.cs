using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The objects that cast shadows in this frame, for all cameras.</summary>
sealed class ShadowCasters
{
    readonly List<ShadowCaster> moving = [], drawnStatics = [];
    List<ShadowCaster> statics = [], previousStatics = [];
    int frame;

    public ReadOnlySpan<ShadowCaster> Static => CollectionsMarshal.AsSpan(statics);
    public ReadOnlySpan<ShadowCaster> Dynamic => CollectionsMarshal.AsSpan(moving);
    /// <summary>
    /// Version number of the static objects. It is incremented when some were added or removed, or when they have moved and stopped
    /// again. Until then, their old shadows are shown, because drawing all of them again takes longer than a frame. Objects that only
    /// jump and return to their position don't change it.
    /// </summary>
    public int StaticVersion { get; private set; }

    public void BeginFrame()
    {
        frame++;
        (statics, previousStatics) = (previousStatics, statics);
        statics.Clear();
        moving.Clear();
    }

    public void Add(Renderer by, Mesh mesh, in Matrix4x4 world)
    {
        if (by.ShadowFrame == frame) return;
        by.ShadowFrame = frame;
        (by is MeshRenderer { IsStatic: true } ? statics : moving).Add(new(mesh, world));
    }

    /// <summary>Updates <see cref="StaticVersion"/> after all objects of the frame were added.</summary>
    public void UpdateStaticVersion()
    {
        var before = CollectionsMarshal.AsSpan(previousStatics);
        var differs = !Static.SequenceEqual(before);
        var moves = differs && HaveSameMeshes(Static, before);
        if (moves || Static.SequenceEqual(CollectionsMarshal.AsSpan(drawnStatics))) return;
        StaticVersion++;
        drawnStatics.Clear();
        drawnStatics.AddRange(Static);
    }

    static bool HaveSameMeshes(ReadOnlySpan<ShadowCaster> some, ReadOnlySpan<ShadowCaster> others)
    {
        if (some.Length != others.Length) return false;
        for (var i = 0; i < some.Length; i++)
            if (some[i].Mesh != others[i].Mesh) return false;
        return true;
    }
}

readonly record struct ShadowCaster(Mesh Mesh, Matrix4x4 World);
