namespace Engine;

/// <summary>
/// Something visible in the world or between windows. Everything a camera sees is drawn by sorting layer,
/// then order, then depth; canvases take part with their own layer and order.
/// </summary>
public abstract class Renderer : Component
{
    public string SortingLayer { get; set; } = "Default";
    public int SortingOrder { get; set; }
    public Material? Material { get; set; }
    public Colour Colour { get; set; } = Colour.White;

    internal override void OnJoined() => Renderers.All.Add(this);

    /// <summary>Called while live, once for each camera that sees its layer. Allocates nothing.</summary>
    internal abstract void Draw(DrawList list);
}

static class Renderers
{
    public static readonly List<Renderer> All = [];
}
