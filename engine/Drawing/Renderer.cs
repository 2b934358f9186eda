namespace Engine;

/// <summary>
/// Something visible in the world or between windows. Everything a camera sees is drawn by sorting layer,
/// then order, then depth; canvases take part with their own layer and order.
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
            LayerIndex = SortingLayers.IndexOf(value);
        }
    }

    public int SortingOrder { get; set; }
    public Material? Material { get; set; }
    public Colour Colour { get; set; } = Colour.White;

    internal int LayerIndex { get; private set; }
    /// <summary>The last picture in which it threw a shadow: several cameras may see it.</summary>
    internal int ShadowFrame { get; set; }
    /// <summary>The last <see cref="DrawList.Number"/> into which its canvas drew it.</summary>
    internal long DrawnIn { get; set; }

    /// <summary>Drawn above all cameras, in plain screen units.</summary>
    internal virtual bool IsOverlay => false;

    internal override void OnAttached() => Renderers.All.Add(this);

    /// <summary>Called while live, once for each camera that sees its layer. Allocates nothing.</summary>
    internal abstract void Draw(DrawList list);
}

static class Renderers
{
    public static readonly LiveList<Renderer> All = new();
}
