using System.Numerics;

namespace Engine;

/// <summary>
/// Collects the triangles of all widgets of a canvas, back to front, and adds them to a draw list. Consecutive graphics with the same
/// texture, material and clip region are merged into one draw call.
/// </summary>
static class CanvasPainter
{
    struct State
    {
        public float Alpha;
        public ClipRegion Clip;
        public DrawOrder Order;
        public WindowPlace Window;
    }

    const int MostVertices = ushort.MaxValue;

    static DrawList list = null!;
    static Vector2 screen;
    static DrawVertex[] vertices = new DrawVertex[1024];
    static ushort[] indices = new ushort[2048];
    static int vertexCount, indexCount;
    static Texture? texture;
    static Material? material;
    static ClipRegion clip;
    static DrawOrder order;

    public static void PaintCanvas(Canvas canvas, DrawList into)
    {
        list = into;
        screen = into.Camera?.ScreenSize ?? Screen.Size;
        PaintBranch(canvas.Object, new() { Alpha = 1, Order = canvas.GetDrawOrder(into) });
        FlushTriangles();
        // Release the references: a closed package's textures must not be kept alive here.
        (texture, material) = (null, null);
    }

    static void PaintBranch(SceneObject target, in State above)
    {
        if (!target.IsActive || target.LocalScale.X == 0 || target.LocalScale.Y == 0) return;
        var state = above;
        var parts = target.Components;
        Canvas? holder = null;
        for (var i = 0; i < parts.Count; i++)
        {
            if (!parts[i].IsEffectivelyEnabled) continue;
            if (parts[i] is CanvasGroup group) state.Alpha *= group.Alpha;
            else if (parts[i] is Canvas canvas)
            {
                if (canvas.HoldsWindows) holder = canvas;
                if (!canvas.OverridesSorting || canvas.IsRoot) continue;
                if (list.Camera is { } camera && (camera.Mask & 1u << target.Layer) == 0) return;
                var order = canvas.GetDrawOrder(list).WithWindowPlace(state.Window);
                // A nested canvas on another layer isn't clipped by the masks above it. One that only has another order on the same layer still is.
                if (order.Layer != state.Order.Layer) state.Clip = default;
                state.Order = order;
            }
        }
        if (state.Alpha <= 0) return;
        var below = state;
        for (var i = 0; i < parts.Count; i++)
        {
            if (!parts[i].IsEffectivelyEnabled) continue;
            if (parts[i] is Graphic graphic) AddGraphic(graphic, state);
            else if (parts[i] is Mask mask) mask.ReduceClip(ref below.Clip, list.Camera);
            else if (parts[i] is Renderer renderer and not Canvas) DrawRenderer(renderer, state);
        }
        for (var i = 0; i < target.Children.Count; i++)
        {
            if (holder != null)
            {
                below.Window = holder.GetSortPositionOfChildWindow(i);
                below.Order = state.Order.WithWindowPlace(below.Window);
            }
            PaintBranch(target.Children[i], below);
        }
    }

    /// <summary>Draws a renderer that isn't a graphic, such as a particle effect or a 3D model between the widgets.</summary>
    static void DrawRenderer(Renderer renderer, in State state)
    {
        if (list.IsOverlay) return;
        FlushTriangles();
        list.BeginWidgetContent(state.Clip, state.Order, state.Window);
        RenderQueue.Draw(renderer, list, list.Camera.Mask);
        list.EndWidgetContent();
        renderer.DrawnIn = list.Number;
    }

    static void AddGraphic(Graphic graphic, in State state)
    {
        if (!graphic.UpdateMeshAndCheckTriangles()) return;
        var cut = graphic.IsMaskable ? state.Clip : default;
        graphic.AdjustOwnClip(ref cut);
        if (IsOutsideView(graphic, cut)) return;
        var newVertices = graphic.GetWorldVertices(state.Alpha);
        var newTexture = graphic.Texture;
        if (vertexCount > 0 && (newTexture != texture || graphic.Material != material || state.Order != order || cut != clip
            || vertexCount + newVertices.Length > MostVertices))
            FlushTriangles();
        (texture, material, clip, order) = (newTexture, graphic.Material, cut, state.Order);

        var newIndices = graphic.Indices;
        if (vertices.Length < vertexCount + newVertices.Length)
            Array.Resize(ref vertices, Math.Max(vertices.Length * 2, vertexCount + newVertices.Length));
        if (indices.Length < indexCount + newIndices.Length) Array.Resize(ref indices, Math.Max(indices.Length * 2, indexCount + newIndices.Length));
        newVertices.CopyTo(vertices.AsSpan(vertexCount));
        foreach (var index in newIndices) indices[indexCount++] = (ushort)(vertexCount + index);
        vertexCount += newVertices.Length;
    }

    /// <summary>
    /// Returns whether a graphic lies completely outside its clip region or the screen, like most rows of a long list. Such graphics
    /// are skipped.
    /// </summary>
    static bool IsOutsideView(Graphic graphic, in ClipRegion cut)
    {
        if (list.SeesAll) return false;
        var open = cut.HasInside ? cut.Inside : new(Vector2.Zero, screen.X, screen.Y);
        if (open.Z <= open.X || open.W <= open.Y) return true;
        var toPicture = graphic.Object.World * list.ViewProjection;
        var bounds = graphic.Bounds;
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var corner = 0; corner < 4; corner++)
        {
            var at = Vector4.Transform(new Vector4((corner & 1) == 0 ? bounds.X : bounds.Z, (corner & 2) == 0 ? bounds.Y : bounds.W, 0, 1), toPicture);
            if (at.W <= 0) return false;
            var place = (new Vector2(at.X, at.Y) / at.W + Vector2.One) / 2 * screen;
            (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
        }
        return max.X <= open.X || max.Y <= open.Y || min.X >= open.Z || min.Y >= open.W;
    }

    static void FlushTriangles()
    {
        if (vertexCount > 0)
            list.AddTriangles(order, vertices.AsSpan(0, vertexCount), indices.AsSpan(0, indexCount), texture, material, clip, areWidgets: true);
        vertexCount = indexCount = 0;
    }
}
