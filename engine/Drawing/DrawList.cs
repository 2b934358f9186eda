using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What one camera draws in one frame. Whatever is visible ends up here; the backend sorts and batches it.</summary>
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

    /// <summary>Who looks. None (null) while <see cref="IsOverlay"/>.</summary>
    public Camera Camera { get; private set; } = null!;
    /// <summary>After all cameras: positions are logical screen units.</summary>
    public bool IsOverlay { get; private set; }

    /// <summary>Solids with fewer pixels across may have fewer triangles.</summary>
    internal int SmallSize { get; set; } = 110;
    /// <summary>Takes in what lies outside the picture too.</summary>
    internal bool SeesAll { get; set; }
    /// <summary>Something here is hidden by solids.</summary>
    internal bool HasDepth => solids.Count > 0 || !IsOverlay && Camera.Clear == ClearKind.Nothing;

    /// <summary>From the world to a cube from -1 to 1 (row vectors).</summary>
    internal Matrix4x4 ViewProjection { get; private set; }
    internal Vector3 Forward => forward;
    /// <summary>No two are alike: it tells what has been drawn into this one already.</summary>
    internal long Number { get; private set; }

    /// <summary>The distance in front of the camera, for <see cref="DrawOrder.Depth"/>.</summary>
    public float DepthOf(Vector3 point) => Vector3.Dot(point - eye, forward);

    internal void Begin(Camera camera, ShadowCasters shadows)
    {
        Clear();
        casters = shadows;
        (Camera, IsOverlay) = (camera, false);
        var projection = camera.Projection;
        ViewProjection = camera.View * projection;
        pixelsOfUnit = projection.M22 * camera.ScreenSize.Y / 2 * (camera.Target == null ? Screen.PixelScale : 1);
        (eye, forward) = (camera.Object.Position, camera.Object.Forward);
        frustum.Set(ViewProjection);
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
        frustum.Set(ViewProjection);
    }

    void Clear()
    {
        Number = ++lastNumber;
        solids.Clear();
        flats.Clear();
        corners.Clear();
        triangles.Clear();
    }

    // What lies among widgets is cut by their masks and belongs to their window.
    ClipRegion clipAround;
    DrawOrder orderAround;
    WindowPlace windowAround;

    internal void Enter(in ClipRegion clip, in DrawOrder order, in WindowPlace window) => (clipAround, orderAround, windowAround) = (clip, order, window);
    internal void Leave() => (clipAround, orderAround, windowAround) = (default, default, default);

    /// <summary>Without a wish of its own a flat thing has its place in the tree like a widget, and a solid stands before its canvas.</summary>
    DrawOrder PlaceOf(in DrawOrder order, bool isSolid)
    {
        if (orderAround.Layer == 0 || order is not { Layer: 0, Order: 0 }) return order.In(windowAround);
        return isSolid ? orderAround with { Order = orderAround.Order + 1 } : orderAround;
    }

    /// <summary>Solids aren't cut; they are there or not.</summary>
    bool IsCutAway(Vector3 centre)
    {
        if (!clipAround.HasInside) return false;
        var seen = Vector4.Transform(new Vector4(centre, 1), ViewProjection);
        var place = (new Vector2(seen.X, seen.Y) / seen.W + Vector2.One) / 2 * (Camera?.ScreenSize ?? Screen.Size);
        var inside = clipAround.Inside;
        return place.X < inside.X || place.Y < inside.Y || place.X > inside.Z || place.Y > inside.W;
    }

    /// <summary>A solid. Equal meshes with equal materials become one draw call. The tint is the owner's colour, the number its own.</summary>
    public void AddMesh(Renderer by, Mesh mesh, Material? material, in Matrix4x4 world, Colour tint, float number, bool castsShadow)
    {
        if (!mesh.IsAlive || mesh.Positions.Length == 0) return;
        var centre = Vector3.Transform(mesh.Centre, world);
        if (IsCutAway(centre)) return;
        if (castsShadow && !IsOverlay) casters.Add(by, mesh, world);
        var radius = mesh.Radius * Stretch(world);
        if (!SeesAll && !frustum.Intersects(centre, radius)) return;
        var isStill = by is MeshRenderer { IsStatic: true };
        if (!isStill && material?.Shader is null or "solid" && IsSmall(centre, radius) && mesh.Positions.Length > Mesh.FewCorners)
            mesh = mesh.Simplified ?? mesh;
        var instance = world;
        // The last column of a world matrix is always 0 0 0 1: it carries what differs from solid to solid.
        (instance.M14, instance.M24, instance.M34, instance.M44) = (tint.R, tint.G, tint.B, number);
        solids.Add(new()
        {
            Order = PlaceOf(new(by.LayerIndex, by.SortingOrder), isSolid: true), Mesh = mesh, Material = material, Instance = instance,
            Reach = DepthOf(centre) + radius, IsMirrored = world.GetDeterminant() < 0, IsStatic = isStill,
        });
    }

    /// <summary>So small that nobody sees the finer edges: what marches is drawn by the hundred.</summary>
    bool IsSmall(Vector3 centre, float radius)
    {
        var w = Vector4.Dot(new(centre, 1), new(ViewProjection.M14, ViewProjection.M24, ViewProjection.M34, ViewProjection.M44));
        return 2 * radius * pixelsOfUnit < SmallSize * w;
    }

    /// <summary>Flat triangles; the spans are copied. Solids hide what stands in the world with them, but no widgets.</summary>
    public void AddTriangles(in DrawOrder order, ReadOnlySpan<DrawVertex> vertices, ReadOnlySpan<ushort> indices, Texture? texture, Material? material,
        in ClipRegion clip, bool areWidgets = false)
    {
        if (indices.Length == 0 || texture is { IsAlive: false }) return;
        flats.Add(new()
        {
            Order = PlaceOf(order, isSolid: false), Texture = texture ?? material?.Texture, Material = material,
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

    /// <summary>The longest of the three axes.</summary>
    static float Stretch(in Matrix4x4 m) => MathF.Sqrt(MathF.Max(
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

    // Puts everything into its order and makes draw calls of it. Solids without a wish come first, as one world
    // with depth. What has a layer of its own stands before or behind the others by that alone; solids of one
    // such place hide each other and nothing else.

    const int MostCorners = ushort.MaxValue + 1;

    readonly List<DrawSortKey> places = [];
    readonly List<DrawCall> steps = [];
    readonly List<Matrix4x4> instances = [];
    readonly List<DrawVertex> sortedCorners = [];
    readonly List<ushort> sortedTriangles = [];

    internal ReadOnlySpan<DrawCall> Steps => CollectionsMarshal.AsSpan(steps);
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
            places.Add(DrawSortKey.OfSolid(solid[i].Order, solid[i].Mesh, solid[i].Material, solid[i].Variant, i));
        for (var i = 0; i < flat.Length; i++) places.Add(DrawSortKey.OfFlat(flat[i].Order, i));
        places.Sort();

        var group = DrawSortKey.World;
        var hasDepth = HasDepth;
        var plainSteps = 0;
        foreach (var place in places)
        {
            var begins = place.Group != group;
            if (begins) (group, hasDepth) = (place.Group, place.IsSolid);
            if (place.IsSolid) AddSolid(solid[place.Index], begins);
            else AddFlat(flat[place.Index], hasDepth && !flat[place.Index].AreWidgets);
            if (place.Major == 0) plainSteps = steps.Count;
        }
        // Small near things first, the ground last: what is hidden needn't be painted.
        CollectionsMarshal.AsSpan(steps)[..plainSteps].Sort(static (a, b) => a.Reach.CompareTo(b.Reach));
    }

    /// <summary>How many steps there are until none needs depth any more; the others only lie above them.</summary>
    internal int CountDeepSteps()
    {
        for (var i = steps.Count; i > 0; i--)
            if (steps[i - 1].TestsDepth) return i;
        return 0;
    }

    void AddSolid(in MeshItem item, bool begins)
    {
        if (begins || steps.Count == 0 || !Continues(Last, item))
            steps.Add(new()
            {
                Mesh = item.Mesh, Material = item.Material, Texture = item.Material?.Texture, First = instances.Count,
                IsMirrored = item.IsMirrored, IsStatic = item.IsStatic, TestsDepth = true, ClearsDepth = begins,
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
        var shift = sortedCorners.Count - Last.FirstCorner;
        Append(sortedCorners, CollectionsMarshal.AsSpan(corners).Slice(item.FirstCorner, item.Corners));
        foreach (var index in CollectionsMarshal.AsSpan(triangles).Slice(item.FirstIndex, item.Indices))
            sortedTriangles.Add((ushort)(index + shift));
        Last.Count += item.Indices;
    }

    ref DrawCall Last => ref CollectionsMarshal.AsSpan(steps)[^1];

    static bool Continues(in DrawCall step, in MeshItem item) =>
        step.Mesh == item.Mesh && step.Material == item.Material && step.IsMirrored == item.IsMirrored && step.IsStatic == item.IsStatic;

    bool Continues(in DrawCall step, in FlatItem item, bool testsDepth) =>
        step.Mesh == null && step.Texture == item.Texture && step.Material == item.Material && step.TestsDepth == testsDepth
        && step.Clip == item.Clip && sortedCorners.Count + item.Corners - step.FirstCorner <= MostCorners;
}
