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
        public Clip Clip;
        public DrawOrder Order;
    }

    const int MostVertices = ushort.MaxValue;

    static DrawList list = null!;
    static DrawVertex[] vertices = new DrawVertex[1024];
    static ushort[] indices = new ushort[2048];
    static int vertexCount, indexCount;
    static Texture? texture;
    static Material? material;
    static Clip clip;
    static DrawOrder order;

    public static void Paint(Canvas canvas, DrawList into)
    {
        list = into;
        Visit(canvas.Object, new() { Alpha = 1, Order = canvas.OrderIn(into) });
        Flush();
        // Whoever closes a package shall not find its pictures held here.
        (texture, material) = (null, null);
    }

    static void Visit(SceneObject target, in State above)
    {
        if (!target.IsActive || target.LocalScale.X == 0 || target.LocalScale.Y == 0) return;
        var state = above;
        var parts = target.Parts;
        for (var i = 0; i < parts.Count; i++)
        {
            if (!parts[i].IsLive) continue;
            if (parts[i] is CanvasGroup group) state.Alpha *= group.Alpha;
            else if (parts[i] is Canvas { OverridesSorting: true, IsRoot: false } canvas)
            {
                if (list.Camera is { } camera && (camera.Mask & 1u << target.Layer) == 0) return;
                state.Order = canvas.OrderIn(list);
                state.Clip = default;
            }
        }
        if (state.Alpha <= 0) return;
        var below = state;
        for (var i = 0; i < parts.Count; i++)
        {
            if (!parts[i].IsLive) continue;
            if (parts[i] is Graphic graphic) Add(graphic, state);
            else if (parts[i] is Mask mask) mask.Cut(ref below.Clip, list.Camera);
        }
        foreach (var child in target.Children) Visit(child, below);
    }

    static void Add(Graphic graphic, in State state)
    {
        var corners = graphic.PlaceVertices(state.Alpha);
        if (corners.Length == 0) return;
        var cut = graphic.IsMaskable ? state.Clip : default;
        graphic.Cut(ref cut);
        if (cut.HasInside && (cut.Inside.Z <= cut.Inside.X || cut.Inside.W <= cut.Inside.Y)) return;
        var picture = graphic.Texture;
        if (vertexCount > 0 && (picture != texture || graphic.Material != material || state.Order != order || cut != clip || vertexCount + corners.Length > MostVertices))
            Flush();
        (texture, material, clip, order) = (picture, graphic.Material, cut, state.Order);

        var corner = graphic.Indices;
        if (vertices.Length < vertexCount + corners.Length) Array.Resize(ref vertices, Math.Max(vertices.Length * 2, vertexCount + corners.Length));
        if (indices.Length < indexCount + corner.Length) Array.Resize(ref indices, Math.Max(indices.Length * 2, indexCount + corner.Length));
        corners.CopyTo(vertices.AsSpan(vertexCount));
        foreach (var index in corner) indices[indexCount++] = (ushort)(vertexCount + index);
        vertexCount += corners.Length;
    }

    static void Flush()
    {
        if (vertexCount > 0) list.Triangles(order, vertices.AsSpan(0, vertexCount), indices.AsSpan(0, indexCount), texture, material, clip);
        vertexCount = indexCount = 0;
    }
}
