using System.Numerics;

namespace Engine;

/// <summary>
/// A visible widget: builds triangles in the space of its rectangle when something about it changed.
/// Its canvas draws it in the order of the tree.
/// </summary>
public abstract partial class Graphic : Component, IHitFilter
{
    Colour colour = Colour.White;
    Material? material;

    public Colour Colour { get => colour; set { if (colour == value) return; colour = value; MarkChanged(); } }
    /// <summary>None is the plain material.</summary>
    public Material? Material { get => material; set { material = value; MarkChanged(); } }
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

    /// <summary>Asks for a new <see cref="Build"/> before the next picture.</summary>
    public void MarkChanged() => throw new NotImplementedException();

    /// <summary>Whether a press inside the rectangle counts.</summary>
    public virtual bool IsHit(Vector2 screenPoint, Camera? camera) => true;
}

/// <summary>Changes the triangles of the graphic on the same object: gradients, outlines, waves.</summary>
public interface IMeshEffect
{
    void Modify(MeshBuilder mesh);
}

/// <summary>A part that may refuse a press within its object's rectangle.</summary>
public interface IHitFilter
{
    bool IsHit(Vector2 screenPoint, Camera? camera);
}
