using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Draws all static objects with the current shader, for images that are drawn only once.</summary>
sealed class StaticMeshes(StreamBuffer<Matrix4x4> instances)
{
    readonly List<Matrix4x4> places = [];

    public void Draw(ReadOnlySpan<ShadowCaster> solids)
    {
        places.Clear();
        foreach (ref readonly var solid in solids) places.Add(solid.World);
        instances.WriteToNextBuffer(CollectionsMarshal.AsSpan(places));
        for (var i = 0; i < solids.Length; i++) GpuMesh.GetOrCreate(solids[i].Mesh).Draw(instances.Id, i, 1);
    }
}
