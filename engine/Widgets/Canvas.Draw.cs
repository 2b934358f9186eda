using System.Numerics;

namespace Engine;

public sealed partial class Canvas
{
    /// <summary>
    /// Overlay canvases are drawn after all cameras, into a list without a camera: the screen itself.
    /// A root draws the canvases below it too, so that equal orders follow the tree.
    /// </summary>
    internal override void Draw(DrawList list)
    {
        if (!IsRoot || IsOverlay != (list.Camera == null) || Kind == CanvasKind.Camera && list.Camera != Camera) return;
        CanvasPainter.Paint(this, list);
    }

    internal DrawOrder OrderIn(DrawList list) =>
        new(SortingLayers.IndexOf(SortingLayer), SortingOrder, list.Camera is { } camera ? Vector3.Dot(Object.Position - camera.Object.Position, camera.Object.Forward) : 0);
}
