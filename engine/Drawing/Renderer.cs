namespace Engine;

/// <summary>
/// Base class of components that draw something in the world or between windows. Renderers are sorted by sorting layer, then by
/// order, then by depth. Canvases are sorted among them by their own layer and order.
/// </summary>
public abstract class Renderer : Component
{
    string sortingLayer = SortingLayers.Default;

    public string SortingLayer
    {
        get => sortingLayer;
        set
        {
            sortingLayer = value;
            LayerIndex = SortingLayers.GetIndexOrDefault(value);
        }
    }

    public int SortingOrder { get; set; }
    public Material? Material { get; set; }
    public Colour Colour { get; set; } = Colour.White;

    internal int LayerIndex { get; private set; }
    /// <summary>
    /// Number of the last frame in which the renderer was registered as a shadow caster. It is registered only once, even if several
    /// cameras see it.
    /// </summary>
    internal int ShadowFrame { get; set; }
    /// <summary>The <see cref="DrawList.Number"/> of the last list into which a canvas drew this renderer.</summary>
    internal long DrawnIn { get; set; }

    /// <summary>Whether the renderer is drawn above all cameras. Its positions are then in logical screen units.</summary>
    internal virtual bool IsOverlay => false;

    internal override void OnAttached() => Renderers.All.Add(this);

    /// <summary>
    /// Adds the renderer's triangles to a draw list. This is called in every frame for each camera that sees the object's layer, so
    /// implementations must not allocate memory.
    /// </summary>
    internal abstract void Draw(DrawList list);
}

static class Renderers
{
    public static readonly LiveList<Renderer> All = new();
}
