using System.Numerics;

namespace Engine;

/// <summary>
/// Base class of all visible widgets. Rebuilds its triangles, in the coordinates of its rectangle, only when something about it has
/// changed. Its canvas draws the graphics in hierarchy order.
/// </summary>
public abstract class Graphic : Component, IHitFilter
{
    Colour colour = Colour.White;

    public Colour Colour { get => colour; set => SetFieldAndMarkChanged(ref colour, value); }
    /// <summary>The material to draw with, or null for the standard one.</summary>
    public Material? Material { get; set; }
    /// <summary>Whether the graphic receives presses. Transparent graphics receive them, too.</summary>
    public virtual bool IsTouchable { get; set; } = true;
    /// <summary>Whether the masks among its ancestors clip the graphic.</summary>
    public bool IsMaskable { get; set; } = true;
    public RectTransform RectTransform => Object.GetOrAddRectTransform();

    /// <summary>The texture of the triangles, or null for plain colour.</summary>
    protected internal virtual Texture? Texture => null;

    /// <summary>Adds the graphic's triangles to an empty mesh. Mesh effects on the same object are applied afterwards.</summary>
    protected internal abstract void BuildMesh(MeshBuilder mesh);

    /// <summary>Changes the region in which the graphic is visible. <paramref name="clip"/> contains the region that its masks leave open.</summary>
    protected internal virtual void AdjustOwnClip(ref ClipRegion clip) { }

    /// <summary>Rebuilds the mesh before the next frame is drawn, and updates the layout.</summary>
    public void MarkChanged()
    {
        changed = true;
        LayoutQueue.RequestLayout(this);
    }

    /// <summary>Sets a field and, if its value has changed, requests a new mesh.</summary>
    protected void SetFieldAndMarkChanged<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }

    /// <summary>Returns whether the graphic receives a press at this point of its rectangle. Images may ignore presses on transparent pixels.</summary>
    public virtual bool AcceptsPressAt(Vector2 screenPoint, Camera? camera) => true;

    internal override void OnAttached() => _ = RectTransform;

    // Cached mesh: rebuilt when the graphic changes, and transformed again when only its position or opacity changes.

    static readonly MeshBuilder builder = new();

    DrawVertex[] built = [], placed = [];
    ushort[] indices = [];
    int vertexCount, indexCount, placeVersion = -1;
    bool changed = true;
    float alpha;
    Vector2 builtSize, builtPivot;

    internal ReadOnlySpan<ushort> Indices => indices.AsSpan(0, indexCount);
    /// <summary>Bounding box of the triangles in the object's local space: left, bottom, right, top.</summary>
    internal Vector4 Bounds { get; private set; }

    /// <summary>Rebuilds the mesh if necessary. Returns false if it has no triangles.</summary>
    internal bool UpdateMeshAndCheckTriangles()
    {
        var area = RectTransform;
        if (changed || builtSize != area.Size || builtPivot != area.Pivot)
        {
            (changed, builtSize, builtPivot) = (false, area.Size, area.Pivot);
            RebuildMesh();
            placeVersion = -1;
        }
        return vertexCount > 0;
    }

    /// <summary>
    /// Returns the vertices in world space, with <paramref name="groupAlpha"/>, the combined opacity of the canvas groups above,
    /// applied to their colours.
    /// </summary>
    internal ReadOnlySpan<DrawVertex> GetWorldVertices(float groupAlpha)
    {
        UpdateMeshAndCheckTriangles();
        if (placeVersion == Object.PlaceVersion && alpha == groupAlpha) return placed.AsSpan(0, vertexCount);

        (placeVersion, alpha) = (Object.PlaceVersion, groupAlpha);
        var world = Object.World;
        for (var i = 0; i < vertexCount; i++)
        {
            placed[i] = built[i];
            placed[i].Position = Vector3.Transform(built[i].Position, world);
            placed[i].Colour = GetFadedColour(built[i].Colour, groupAlpha);
        }
        return placed.AsSpan(0, vertexCount);
    }

    void RebuildMesh()
    {
        builder.Reset();
        try
        {
            BuildMesh(builder);
            foreach (var part in Object.Components)
                if (part is IMeshEffect effect && part.IsEffectivelyEnabled) effect.Modify(builder);
            builder.InsertUnderMeshFirst();
        }
        catch (Exception failure)
        {
            Log.Error(failure);
            builder.Reset();
        }
        vertexCount = builder.Vertices.Count;
        indexCount = builder.Indices.Count;
        if (built.Length < vertexCount) (built, placed) = (new DrawVertex[vertexCount], new DrawVertex[vertexCount]);
        if (indices.Length < indexCount) indices = new ushort[indexCount];
        builder.Indices.CopyTo(indices);
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < vertexCount; i++)
        {
            var vertex = builder.Vertices[i];
            built[i] = new()
            {
                Position = vertex.Position, Uv = vertex.Uv, Colour = vertex.Colour,
                Uv12 = new(vertex.Uv1.X, vertex.Uv1.Y, vertex.Uv2.X, vertex.Uv2.Y),
            };
            var corner = new Vector2(vertex.Position.X, vertex.Position.Y);
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        }
        Bounds = new(min.X, min.Y, max.X, max.Y);
    }

    static uint GetFadedColour(uint colour, float alpha) =>
        alpha >= 1 ? colour : colour & 0xFFFFFF | (uint)((colour >> 24) * Math.Max(alpha, 0) + 0.5f) << 24;
}

/// <summary>A component that can make its object and all descendants ignore a press.</summary>
public interface IHitFilter
{
    bool AcceptsPressAt(Vector2 screenPoint, Camera? camera);
}
