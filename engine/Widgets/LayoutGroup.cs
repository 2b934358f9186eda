using System.Numerics;

namespace Engine;

/// <summary>
/// Places the active children; runs before presses are delivered and before the picture is drawn, when
/// something changed. While it is not enabled, the children stay where they are.
/// </summary>
public abstract class LayoutGroup : Component, ILayoutItem
{
    static readonly List<RectTransform> children = [];

    float spacing;
    Vector4 padding;
    Vector2 align = new(0, 1);
    bool stretches;

    public float Spacing { get => spacing; set => Change(ref spacing, value); }
    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get => padding; set => Change(ref padding, value); }
    /// <summary>Where the children stand in the rectangle, 0 0 lower left to 1 1 upper right.</summary>
    public Vector2 Align { get => align; set => Change(ref align, value); }
    /// <summary>A row's children get its height, a column's its width.</summary>
    public bool Stretches { get => stretches; set => Change(ref stretches, value); }

    void ILayoutItem.Arrange() => Arrange();
    protected abstract void Arrange();
    /// <summary>What the children need, padding included.</summary>
    public abstract Vector2 ContentSize { get; }

    protected Vector2 PaddingSize => new(padding.X + padding.Z, padding.Y + padding.W);
    /// <summary>The room that the padding leaves.</summary>
    protected Vector2 Room => Object.RectTransform!.Size - PaddingSize;

    /// <summary>The children that take part. The list is shared: it holds until the next call.</summary>
    protected List<RectTransform> FindChildren()
    {
        children.Clear();
        foreach (var child in Object.Children)
            if (child is { IsOwnActive: true, RectTransform: { } area } && child.Get<LayoutIgnore>() is not { Enabled: true }) children.Add(area);
        return children;
    }

    /// <summary>Puts a child's lower left corner so far from that of the padded rectangle.</summary>
    protected void PlaceChild(RectTransform child, Vector2 corner)
    {
        var at = Object.RectTransform!.Min + new Vector2(padding.X, padding.Y) + corner + child.Size * child.Pivot;
        child.Object.LocalPosition = new(at, child.Object.LocalPosition.Z);
    }

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Mark();
    }

    internal override void OnAttached()
    {
        if (Object.RectTransform == null) Object.Add<RectTransform>();
    }

    protected override void OnEnabled() => Mark();

    void Mark()
    {
        if (Object?.RectTransform is { } area) LayoutQueue.Mark(area);
    }
}

/// <summary>Stays where it is, whatever layout group is above it: a background, a badge.</summary>
public sealed class LayoutIgnore : Component
{
}
