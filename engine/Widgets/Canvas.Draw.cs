namespace Engine;

public sealed partial class Canvas
{
    /// <summary>A root draws the canvases below it too, so that equal orders follow the tree.</summary>
    internal override void Draw(DrawList list)
    {
        if (!IsRoot || Kind == CanvasKind.Camera && !IsOverlay && list.Camera != Camera) return;
        CanvasPainter.Paint(this, list);
    }

    internal DrawOrder OrderIn(DrawList list) => new(LayerIndex, SortingOrder, list.DepthOf(Object.Position));
}
