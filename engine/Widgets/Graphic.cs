using System.Numerics;

namespace Engine;

/// <summary>
/// A visible widget: builds triangles in the space of its rectangle when something about it changed.
/// Its canvas draws it in the order of the tree.
/// </summary>
public abstract class Graphic : Component, IHitFilter
{
    Colour colour = Colour.White;

    public Colour Colour { get => colour; set => Change(ref colour, value); }
    /// <summary>None is the plain material.</summary>
    public Material? Material { get; set; }
    /// <summary>Takes presses, however transparent it is.</summary>
    public virtual bool IsTouchable { get; set; } = true;
    /// <summary>Cut by the masks above it.</summary>
    public bool IsMaskable { get; set; } = true;
    public RectTransform RectTransform => Object.RectTransform ?? Object.Add<RectTransform>();

    /// <summary>The picture that the triangles show; none for plain colour.</summary>
    protected internal virtual Texture? Texture => null;

    /// <summary>Fills an empty builder. Mesh effects on the same object run afterwards.</summary>
    protected internal abstract void Build(MeshBuilder mesh);

    /// <summary>Changes where the graphic shows. What arrives is the place that its masks leave open.</summary>
    protected internal virtual void Cut(ref ClipRegion clip) { }

    /// <summary>Asks for a new <see cref="Build"/> before the next picture.</summary>
    public void MarkChanged()
    {
        changed = true;
        if (Object?.RectTransform is { } area) LayoutQueue.Mark(area);
    }

    /// <summary>Sets a field that the triangles show.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }

    /// <summary>Whether a press inside the rectangle counts.</summary>
    public virtual bool IsHit(Vector2 screenPoint, Camera? camera) => true;

    internal override void OnAttached() => _ = RectTransform;

    // The triangles on their way to the picture, kept until the graphic, its place or its fading changes.

    static readonly MeshBuilder builder = new();

    DrawVertex[] built = [], placed = [];
    ushort[] indices = [];
    int vertexCount, indexCount, placeVersion = -1;
    bool changed = true;
    float alpha;
    Vector2 builtSize, builtPivot;

    internal ReadOnlySpan<ushort> Indices => indices.AsSpan(0, indexCount);
    /// <summary>What the triangles cover in the object's own space: left, bottom, right, top.</summary>
    internal Vector4 Bounds { get; private set; }

    /// <summary>Brings the triangles up to date; false when there are none.</summary>
    internal bool Prepare()
    {
        var area = RectTransform;
        if (changed || builtSize != area.Size || builtPivot != area.Pivot)
        {
            (changed, builtSize, builtPivot) = (false, area.Size, area.Pivot);
            Rebuild();
            placeVersion = -1;
        }
        return vertexCount > 0;
    }

    /// <summary>The corners in the world, faded by the groups above.</summary>
    internal ReadOnlySpan<DrawVertex> PlaceVertices(float groupAlpha)
    {
        Prepare();
        if (placeVersion == Object.PlaceVersion && alpha == groupAlpha) return placed.AsSpan(0, vertexCount);

        (placeVersion, alpha) = (Object.PlaceVersion, groupAlpha);
        var world = Object.World;
        for (var i = 0; i < vertexCount; i++)
        {
            placed[i] = built[i];
            placed[i].Position = Vector3.Transform(built[i].Position, world);
            placed[i].Colour = Fade(built[i].Colour, groupAlpha);
        }
        return placed.AsSpan(0, vertexCount);
    }

    void Rebuild()
    {
        builder.Reset();
        try
        {
            Build(builder);
            foreach (var part in Object.Components)
                if (part is IMeshEffect effect && part.IsEffectivelyEnabled) effect.Modify(builder);
            builder.Finish();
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

    static uint Fade(uint colour, float alpha) =>
        alpha >= 1 ? colour : colour & 0xFFFFFF | (uint)((colour >> 24) * Math.Max(alpha, 0) + 0.5f) << 24;
}

/// <summary>A part that may refuse a press on its object and on what hangs below.</summary>
public interface IHitFilter
{
    bool IsHit(Vector2 screenPoint, Camera? camera);
}
