/*
 * Turns the collected solids and flats into steps that refer to ranges of shared lists. MakeSteps
 * sorts a place for each item, then walks the places in order, and AddSolid or AddFlat either
 * extends the last step or starts a new one. Only neighbours in the sorted order can therefore
 * share a step. MakeSteps has to run after all items are added and before the spans are read.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

// Puts everything into its order and makes draw calls of it. Solids without a wish come first, as one world
// with depth. What has a layer of its own stands before or behind the others by that alone; solids of one
// such place hide each other and nothing else.
public sealed partial class DrawList
{
    /// <summary>
    /// A ushort index reaches 65535, so one step can address 65536 corners.
    /// </summary>
    const int MostCorners = ushort.MaxValue + 1;

    readonly List<DrawPlace> places = [];
    readonly List<DrawStep> steps = [];
    readonly List<Matrix4x4> instances = [];
    readonly List<DrawVertex> sortedCorners = [];
    readonly List<ushort> sortedTriangles = [];

    /// <summary>
    /// These spans look directly into the lists, so don't keep them across the next MakeSteps.
    /// </summary>
    internal ReadOnlySpan<DrawStep> Steps => CollectionsMarshal.AsSpan(steps);
    internal ReadOnlySpan<Matrix4x4> Instances => CollectionsMarshal.AsSpan(instances);
    internal ReadOnlySpan<DrawVertex> Corners => CollectionsMarshal.AsSpan(sortedCorners);
    internal ReadOnlySpan<ushort> Indices => CollectionsMarshal.AsSpan(sortedTriangles);

    internal void MakeSteps()
    {
        places.Clear();
        steps.Clear();
        instances.Clear();
        sortedCorners.Clear();
        sortedTriangles.Clear();

        var solid = CollectionsMarshal.AsSpan(solids);
        var flat = CollectionsMarshal.AsSpan(flats);
        for (var i = 0; i < solid.Length; i++)
            places.Add(DrawPlace.OfSolid(solid[i].Order, solid[i].Mesh, solid[i].Material, solid[i].Variant, i));
        for (var i = 0; i < flat.Length; i++) places.Add(DrawPlace.OfFlat(flat[i].Order, i));
        places.Sort();

        // Starting with the world's group means that its solids don't count as a beginning and
        // don't clear the depth.
        var group = DrawPlace.World;
        var hasDepth = true;
        var plainSteps = 0;
        foreach (var place in places)
        {
            var begins = place.Group != group;
            // A group that begins with a solid gets fresh depth, which its flats then test. In a
            // group that begins with a flat, flats don't test depth.
            if (begins) (group, hasDepth) = (place.Group, place.IsSolid);
            if (place.IsSolid) AddSolid(solid[place.Index], begins);
            else AddFlat(flat[place.Index], hasDepth);
            // The sort below moves only the steps up to this count. It can reorder them without
            // touching the other lists, because each step carries its own range.
            if (place.Major == 0) plainSteps = steps.Count;
        }
        // Small near things first, the ground last: what is hidden needn't be painted.
        CollectionsMarshal.AsSpan(steps)[..plainSteps].Sort(static (a, b) => a.Reach.CompareTo(b.Reach));
    }

    void AddSolid(in SolidItem item, bool begins)
    {
        // A new group needs its own step even for the same mesh, because ClearsDepth applies to a
        // whole step.
        if (begins || steps.Count == 0 || !Continues(Last, item))
            steps.Add(new()
            {
                Mesh = item.Mesh, Material = item.Material, Texture = item.Material?.Texture, First = instances.Count,
                IsMirrored = item.IsMirrored, IsStill = item.IsStill, TestsDepth = true, ClearsDepth = begins,
            });
        Last.Count++;
        Last.Reach = MathF.Max(Last.Reach, item.Reach);
        instances.Add(item.Instance);
    }

    void AddFlat(in FlatItem item, bool testsDepth)
    {
        if (steps.Count == 0 || !Continues(Last, item, testsDepth))
            steps.Add(new()
            {
                Texture = item.Texture, Material = item.Material, Clip = item.Clip, TestsDepth = testsDepth,
                First = sortedTriangles.Count, FirstCorner = sortedCorners.Count,
            });
        // Indices count from the step's first corner. If the step already has 4 corners, the
        // item's indices 0 to 2 become 4 to 6. The shift must be taken before the corners are
        // appended.
        var shift = sortedCorners.Count - Last.FirstCorner;
        Append(sortedCorners, CollectionsMarshal.AsSpan(corners).Slice(item.FirstCorner, item.Corners));
        foreach (var index in CollectionsMarshal.AsSpan(triangles).Slice(item.FirstIndex, item.Indices))
            sortedTriangles.Add((ushort)(index + shift));
        // Count is in indices here, but in instances for solids.
        Last.Count += item.Indices;
    }

    /// <summary>
    /// Returns a reference, so that changes reach the step in the list. It needs at least one step,
    /// and adding another may move the storage and leave an older reference stale.
    /// </summary>
    ref DrawStep Last => ref CollectionsMarshal.AsSpan(steps)[^1];

    static bool Continues(in DrawStep step, in SolidItem item) =>
        step.Mesh == item.Mesh && step.Material == item.Material && step.IsMirrored == item.IsMirrored && step.IsStill == item.IsStill;

    /// <summary>
    /// A step without a mesh is a flat one. With 65530 corners in the step, an item with 6 still
    /// fits, but one with 7 starts a new step.
    /// </summary>
    bool Continues(in DrawStep step, in FlatItem item, bool testsDepth) =>
        step.Mesh == null && step.Texture == item.Texture && step.Material == item.Material && step.TestsDepth == testsDepth
        && step.Clip == item.Clip && sortedCorners.Count + item.Corners - step.FirstCorner <= MostCorners;
}
