using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Everything that one camera draws in one frame. The items are sorted and merged into as few draw calls as possible.</summary>
public sealed class DrawList
{
    static long lastNumber;

    readonly List<MeshItem> solids = [];
    readonly List<FlatItem> flats = [];
    readonly List<DrawVertex> corners = [];
    readonly List<ushort> triangles = [];
    readonly Frustum frustum = new();
    ShadowCasters casters = null!;
    Vector3 eye, forward;
    float pixelsOfUnit;

    /// <summary>The camera that draws this list, or null if <see cref="IsOverlay"/> is true.</summary>
    public Camera Camera { get; private set; } = null!;
    /// <summary>Whether the list is drawn above all cameras. Positions are then in logical screen units.</summary>
    public bool IsOverlay { get; private set; }

    /// <summary>Size in screen pixels below which a mesh is replaced by a version with fewer triangles.</summary>
    internal int SmallSize { get; set; } = 110;
    /// <summary>Whether the list also contains meshes outside the camera's view.</summary>
    internal bool SeesAll { get; set; }
    /// <summary>Whether a depth buffer is needed: the list contains meshes, or the camera draws over the image of the previous one.</summary>
    internal bool HasDepth => solids.Count > 0 || !IsOverlay && Camera.Clear == ClearKind.Nothing;

    /// <summary>Matrix from world space to clip space (coordinates from -1 to 1), for row vectors.</summary>
    internal Matrix4x4 ViewProjection { get; private set; }
    internal Vector3 Forward => forward;
    /// <summary>Unique number of this list in this frame. Each renderer remembers the last one, so that it isn't drawn into the same list twice.</summary>
    internal long Number { get; private set; }

    /// <summary>Returns the distance of a point in front of the camera, for <see cref="DrawOrder.Depth"/>.</summary>
    public float GetDepth(Vector3 point) => Vector3.Dot(point - eye, forward);

    internal void BeginCamera(Camera camera, ShadowCasters shadows)
    {
        Clear();
        casters = shadows;
        (Camera, IsOverlay) = (camera, false);
        var projection = camera.Projection;
        ViewProjection = camera.View * projection;
        pixelsOfUnit = projection.M22 * camera.ScreenSize.Y / 2 * (camera.Target == null ? Screen.PixelScale : 1);
        (eye, forward) = (camera.Object.Position, camera.Object.Forward);
        frustum.SetFromMatrix(ViewProjection);
    }

    internal void BeginOverlay(ShadowCasters shadows)
    {
        const float depthOfTiltedWidgets = 10_000;
        Clear();
        pixelsOfUnit = Screen.PixelScale;
        casters = shadows;
        (Camera, IsOverlay) = (null!, true);
        ViewProjection = new()
        {
            M11 = 2f / Screen.Width, M22 = 2f / Screen.Height, M33 = 1 / depthOfTiltedWidgets, M41 = -1, M42 = -1, M44 = 1,
        };
        (eye, forward) = (Vector3.Zero, Vector3.UnitZ);
        frustum.SetFromMatrix(ViewProjection);
    }

    void Clear()
    {
        Number = ++lastNumber;
        solids.Clear();
        flats.Clear();
        corners.Clear();
        triangles.Clear();
    }

    // Renderers among widgets are clipped by the widgets' masks and sorted as part of their window.
    ClipRegion clipAround;
    DrawOrder orderAround;
    WindowPlace windowAround;

    internal void BeginWidgetContent(in ClipRegion clip, in DrawOrder order, in WindowPlace window) =>
        (clipAround, orderAround, windowAround) = (clip, order, window);
    internal void EndWidgetContent() => (clipAround, orderAround, windowAround) = (default, default, default);

    /// <summary>
    /// Returns the final drawing order of an item. Among widgets, flat items without a sorting order are drawn like a widget at their
    /// position in the tree, and meshes are drawn above their canvas.
    /// </summary>
    DrawOrder GetDrawOrderOfItem(in DrawOrder order, bool isSolid)
    {
        if (orderAround.Layer == 0 || order is not { Layer: 0, Order: 0 }) return order.WithWindowPlace(windowAround);
        return isSolid ? orderAround with { Order = orderAround.Order + 1 } : orderAround;
    }

    /// <summary>
    /// Returns whether a mesh is hidden by the mask of the surrounding widgets. Meshes can't be clipped partly, so the position of
    /// their centre decides.
    /// </summary>
    bool IsCentreOutsideMask(Vector3 centre)
    {
        if (!clipAround.HasInside) return false;
        var seen = Vector4.Transform(new Vector4(centre, 1), ViewProjection);
        var place = (new Vector2(seen.X, seen.Y) / seen.W + Vector2.One) / 2 * (Camera?.ScreenSize ?? Screen.Size);
        var inside = clipAround.Inside;
        return place.X < inside.X || place.Y < inside.Y || place.X > inside.Z || place.Y > inside.W;
    }

    /// <summary>
    /// Adds a mesh. Meshes with the same material are combined in one draw call. <paramref name="tint"/> is the owner's colour, and
    /// <paramref name="number"/> is a value that the shader reads for each object.
    /// </summary>
    public void AddMesh(Renderer by, Mesh mesh, Material? material, in Matrix4x4 world, Colour tint, float number, bool castsShadow)
    {
        if (!mesh.IsAlive || mesh.Positions.Length == 0) return;
        var centre = Vector3.Transform(mesh.Centre, world);
        if (IsCentreOutsideMask(centre)) return;
        if (castsShadow && !IsOverlay) casters.Add(by, mesh, world);
        var radius = mesh.Radius * GetMaxScale(world);
        if (!SeesAll && !frustum.IntersectsSphere(centre, radius)) return;
        var isStill = by is MeshRenderer { IsStatic: true };
        if (!isStill && material?.Shader is null or "solid" && IsSmallOnScreen(centre, radius) && mesh.Positions.Length > Mesh.FewCorners)
            mesh = mesh.Simplified ?? mesh;
        var instance = world;
        // The last column of a world matrix is always 0 0 0 1, so it can carry the values that differ between instances.
        (instance.M14, instance.M24, instance.M34, instance.M44) = (tint.R, tint.G, tint.B, number);
        solids.Add(new()
        {
            Order = GetDrawOrderOfItem(new(by.LayerIndex, by.SortingOrder), isSolid: true), Mesh = mesh, Material = material, Instance = instance,
            Reach = GetDepth(centre) + radius, IsMirrored = world.GetDeterminant() < 0, IsStatic = isStill,
        });
    }

    /// <summary>
    /// Returns whether a mesh is so small on the screen that missing triangles aren't noticeable. This matters because hundreds of
    /// soldiers are drawn at once.
    /// </summary>
    bool IsSmallOnScreen(Vector3 centre, float radius)
    {
        var w = Vector4.Dot(new(centre, 1), new(ViewProjection.M14, ViewProjection.M24, ViewProjection.M34, ViewProjection.M44));
        return 2 * radius * pixelsOfUnit < SmallSize * w;
    }

    /// <summary>Adds flat triangles. The vertices and indices are copied. Nearer meshes hide the triangles, unless these are widgets.</summary>
    public void AddTriangles(in DrawOrder order, ReadOnlySpan<DrawVertex> vertices, ReadOnlySpan<ushort> indices, Texture? texture, Material? material,
        in ClipRegion clip, bool areWidgets = false)
    {
        if (indices.Length == 0 || texture is { IsAlive: false }) return;
        flats.Add(new()
        {
            Order = GetDrawOrderOfItem(order, isSolid: false), Texture = texture ?? material?.Texture, Material = material,
            Clip = clipAround.HasInside || clipAround.HasOutside ? clipAround : clip, AreWidgets = areWidgets,
            FirstCorner = corners.Count, Corners = vertices.Length, FirstIndex = triangles.Count, Indices = indices.Length,
        });
        Append(corners, vertices);
        Append(triangles, indices);
    }

    static void Append<T>(List<T> list, ReadOnlySpan<T> items)
    {
        var at = list.Count;
        CollectionsMarshal.SetCount(list, at + items.Length);
        items.CopyTo(CollectionsMarshal.AsSpan(list)[at..]);
    }

    /// <summary>Returns the largest scale of a matrix along its three axes.</summary>
    static float GetMaxScale(in Matrix4x4 m) => MathF.Sqrt(MathF.Max(
        m.M11 * m.M11 + m.M12 * m.M12 + m.M13 * m.M13, MathF.Max(
        m.M21 * m.M21 + m.M22 * m.M22 + m.M23 * m.M23,
        m.M31 * m.M31 + m.M32 * m.M32 + m.M33 * m.M33)));

    struct MeshItem
    {
        public DrawOrder Order;
        public Mesh Mesh;
        public Material? Material;
        public Matrix4x4 Instance;
        public float Reach;
        public bool IsMirrored, IsStatic;

        public readonly int Variant => (IsMirrored ? 1 : 0) + (IsStatic ? 2 : 0);
    }

    struct FlatItem
    {
        public DrawOrder Order;
        public Texture? Texture;
        public Material? Material;
        public ClipRegion Clip;
        public bool AreWidgets;
        public int FirstCorner, Corners, FirstIndex, Indices;
    }

    // Sorts all items and merges them into draw calls. On the layer "Default", everything shares one depth buffer, and meshes
    // without a sorting order are drawn first. On other layers, items are drawn strictly by layer and order; only meshes with the
    // same layer and order hide each other.

    const int MaxCorners = ushort.MaxValue + 1;

    readonly List<DrawSortKey> sortKeys = [];
    readonly List<DrawCall> drawCalls = [];
    readonly List<Matrix4x4> instances = [];
    readonly List<DrawVertex> sortedCorners = [];
    readonly List<ushort> sortedTriangles = [];

    internal ReadOnlySpan<DrawCall> DrawCalls => CollectionsMarshal.AsSpan(drawCalls);
    internal ReadOnlySpan<Matrix4x4> Instances => CollectionsMarshal.AsSpan(instances);
    internal ReadOnlySpan<DrawVertex> Corners => CollectionsMarshal.AsSpan(sortedCorners);
    internal ReadOnlySpan<ushort> Indices => CollectionsMarshal.AsSpan(sortedTriangles);

    internal void BuildDrawCalls()
    {
        sortKeys.Clear();
        drawCalls.Clear();
        instances.Clear();
        sortedCorners.Clear();
        sortedTriangles.Clear();

        var solid = CollectionsMarshal.AsSpan(solids);
        var flat = CollectionsMarshal.AsSpan(flats);
        for (var i = 0; i < solid.Length; i++)
            sortKeys.Add(DrawSortKey.CreateForMesh(solid[i].Order, solid[i].Mesh, solid[i].Material, solid[i].Variant, i));
        for (var i = 0; i < flat.Length; i++) sortKeys.Add(DrawSortKey.CreateForFlat(flat[i].Order, i));
        sortKeys.Sort();

        var group = DrawSortKey.World;
        var hasDepth = HasDepth;
        var worldCallCount = 0;
        foreach (var key in sortKeys)
        {
            var begins = key.Group != group;
            if (begins) (group, hasDepth) = (key.Group, key.IsSolid);
            if (key.IsSolid) AddToMeshCalls(solid[key.Index], begins);
            else AddToFlatCalls(flat[key.Index], hasDepth && !flat[key.Index].AreWidgets);
            if (key.Major == 0) worldCallCount = drawCalls.Count;
        }
        // Draw small near meshes first and the ground last, because the graphics card skips pixels that are already hidden.
        CollectionsMarshal.AsSpan(drawCalls)[..worldCallCount].Sort(static (a, b) => a.Reach.CompareTo(b.Reach));
    }

    /// <summary>Returns the number of draw calls up to the last one that needs the depth buffer. All later ones are simply drawn on top.</summary>
    internal int CountDrawCallsUpToLastDepthTest()
    {
        for (var i = drawCalls.Count; i > 0; i--)
            if (drawCalls[i - 1].TestsDepth) return i;
        return 0;
    }

    void AddToMeshCalls(in MeshItem item, bool begins)
    {
        if (begins || drawCalls.Count == 0 || !CanMerge(Last, item))
            drawCalls.Add(new()
            {
                Mesh = item.Mesh, Material = item.Material, Texture = item.Material?.Texture, First = instances.Count,
                IsMirrored = item.IsMirrored, IsStatic = item.IsStatic, TestsDepth = true, ClearsDepth = begins,
            });
        Last.Count++;
        Last.Reach = MathF.Max(Last.Reach, item.Reach);
        instances.Add(item.Instance);
    }

    void AddToFlatCalls(in FlatItem item, bool testsDepth)
    {
        if (drawCalls.Count == 0 || !CanMerge(Last, item, testsDepth))
            drawCalls.Add(new()
            {
                Texture = item.Texture, Material = item.Material, Clip = item.Clip, TestsDepth = testsDepth,
                First = sortedTriangles.Count, FirstCorner = sortedCorners.Count,
            });
        var shift = sortedCorners.Count - Last.FirstCorner;
        Append(sortedCorners, CollectionsMarshal.AsSpan(corners).Slice(item.FirstCorner, item.Corners));
        foreach (var index in CollectionsMarshal.AsSpan(triangles).Slice(item.FirstIndex, item.Indices))
            sortedTriangles.Add((ushort)(index + shift));
        Last.Count += item.Indices;
    }

    ref DrawCall Last => ref CollectionsMarshal.AsSpan(drawCalls)[^1];

    static bool CanMerge(in DrawCall call, in MeshItem item) =>
        call.Mesh == item.Mesh && call.Material == item.Material && call.IsMirrored == item.IsMirrored && call.IsStatic == item.IsStatic;

    bool CanMerge(in DrawCall call, in FlatItem item, bool testsDepth) =>
        call.Mesh == null && call.Texture == item.Texture && call.Material == item.Material && call.TestsDepth == testsDepth
        && call.Clip == item.Clip && sortedCorners.Count + item.Corners - call.FirstCorner <= MaxCorners;
}
