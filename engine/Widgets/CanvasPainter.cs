using System.Numerics;

namespace Engine;

/// <summary>
/// Walks the widgets of a canvas, lowest first, and hands their triangles over. Neighbours with the same
/// picture, material and clip go together.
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

    public static void Paint(Canvas canvas, DrawList into)
    {
        list = into;
        screen = into.Camera?.ScreenSize ?? Screen.Size;
        Visit(canvas.Object, new() { Alpha = 1, Order = canvas.OrderIn(into) });
        Flush();
        // Whoever closes a package shall not find its pictures held here.
        (texture, material) = (null, null);
    }

    static void Visit(SceneObject target, in State above)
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
                var order = canvas.OrderIn(list).MoveToWindow(state.Window);
                // What comes forward to another layer leaves its list; what only changes its order stays in it.
                if (order.Layer != state.Order.Layer) state.Clip = default;
                state.Order = order;
            }
        }
        if (state.Alpha <= 0) return;
        var below = state;
        for (var i = 0; i < parts.Count; i++)
        {
            if (!parts[i].IsEffectivelyEnabled) continue;
            if (parts[i] is Graphic graphic) Add(graphic, state);
            else if (parts[i] is Mask mask) mask.Cut(ref below.Clip, list.Camera);
            else if (parts[i] is Renderer and not Canvas) Add((Renderer)parts[i], state);
        }
        for (var i = 0; i < target.Children.Count; i++)
        {
            if (holder != null)
            {
                below.Window = holder.PlaceOf(i);
                below.Order = state.Order.MoveToWindow(below.Window);
            }
            Visit(target.Children[i], below);
        }
    }

    /// <summary>An effect or a solid among the widgets.</summary>
    static void Add(Renderer renderer, in State state)
    {
        if (list.IsOverlay) return;
        Flush();
        list.BeginWidgetContent(state.Clip, state.Order, state.Window);
        RenderQueue.Draw(renderer, list, list.Camera.Mask);
        list.EndWidgetContent();
        renderer.DrawnIn = list.Number;
    }

    static void Add(Graphic graphic, in State state)
    {
        if (!graphic.Prepare()) return;
        var cut = graphic.IsMaskable ? state.Clip : default;
        graphic.Cut(ref cut);
        if (IsOutOfSight(graphic, cut)) return;
        var corners = graphic.PlaceVertices(state.Alpha);
        var picture = graphic.Texture;
        if (vertexCount > 0 && (picture != texture || graphic.Material != material || state.Order != order || cut != clip
            || vertexCount + corners.Length > MostVertices))
            Flush();
        (texture, material, clip, order) = (picture, graphic.Material, cut, state.Order);

        var corner = graphic.Indices;
        if (vertices.Length < vertexCount + corners.Length) Array.Resize(ref vertices, Math.Max(vertices.Length * 2, vertexCount + corners.Length));
        if (indices.Length < indexCount + corner.Length) Array.Resize(ref indices, Math.Max(indices.Length * 2, indexCount + corner.Length));
        corners.CopyTo(vertices.AsSpan(vertexCount));
        foreach (var index in corner) indices[indexCount++] = (ushort)(vertexCount + index);
        vertexCount += corners.Length;
    }

    /// <summary>Most of a long list lies outside its mask.</summary>
    static bool IsOutOfSight(Graphic graphic, in ClipRegion cut)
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

    static void Flush()
    {
        if (vertexCount > 0)
            list.AddTriangles(order, vertices.AsSpan(0, vertexCount), indices.AsSpan(0, indexCount), texture, material, clip, areWidgets: true);
        vertexCount = indexCount = 0;
    }
}
