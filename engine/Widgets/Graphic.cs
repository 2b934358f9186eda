using System.Numerics;

namespace Engine;

/// <summary>
/// A visible widget: builds triangles in the space of its rectangle when something about it changed.
/// Its canvas draws it in the order of the tree.
/// </summary>
public abstract partial class Graphic : Component, IHitFilter
{
    Colour colour = Colour.White;

    public Colour Colour { get => colour; set => Change(ref colour, value); }
    /// <summary>None is the plain material.</summary>
    public Material? Material { get; set; }
    /// <summary>Takes presses, however transparent it is.</summary>
    public bool IsTouchable { get; set; } = true;
    /// <summary>Cut by the masks above it.</summary>
    public bool IsMaskable { get; set; } = true;
    public Area Area => Object.Area ?? Object.Add<Area>();
    public Canvas? Canvas => Object.GetAbove<Canvas>();

    /// <summary>The picture that the triangles show; none for plain colour.</summary>
    protected internal virtual Texture? Texture => null;

    /// <summary>Fills an empty builder. Mesh effects on the same object run afterwards.</summary>
    protected internal abstract void Build(MeshBuilder mesh);

    /// <summary>Changes where the graphic shows. What arrives is the place that its masks leave open.</summary>
    protected internal virtual void Cut(ref Clip clip) { }

    /// <summary>Asks for a new <see cref="Build"/> before the next picture.</summary>
    public void MarkChanged()
    {
        changed = true;
        if (Object?.Area is { } area) LayoutQueue.Mark(area);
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

    internal override void OnJoined() => _ = Area;
}

/// <summary>A part that may refuse a press on its object and on what hangs below.</summary>
public interface IHitFilter
{
    bool IsHit(Vector2 screenPoint, Camera? camera);
}
