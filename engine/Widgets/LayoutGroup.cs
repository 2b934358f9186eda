using System.Numerics;

namespace Engine;

/// <summary>
/// Base class of components that arrange the active children of their object. When something has changed, it runs before input is
/// handled and again before the frame is drawn. If the component is disabled, the children stay where they are.
/// </summary>
public abstract class LayoutGroup : Component, ILayoutItem
{
    static readonly List<RectTransform> children = [];

    float spacing;
    Vector4 padding;
    Vector2 align = new(0, 1);
    bool stretches;

    public float Spacing { get => spacing; set => SetFieldAndRequestLayout(ref spacing, value); }
    /// <summary>Free space inside the group's edges: left, bottom, right, top.</summary>
    public Vector4 Padding { get => padding; set => SetFieldAndRequestLayout(ref padding, value); }
    /// <summary>Alignment of the children within the group, from (0, 0) for the lower left to (1, 1) for the upper right.</summary>
    public Vector2 Align { get => align; set => SetFieldAndRequestLayout(ref align, value); }
    /// <summary>Whether the children fill the group across its direction: the full height of a row, or the full width of a column.</summary>
    public bool Stretches { get => stretches; set => SetFieldAndRequestLayout(ref stretches, value); }

    void ILayoutItem.Arrange() => Arrange();
    protected abstract void Arrange();
    /// <summary>The size that the children need, including the padding.</summary>
    public abstract Vector2 ContentSize { get; }

    protected Vector2 PaddingSize => new(padding.X + padding.Z, padding.Y + padding.W);
    /// <summary>The group's size without the padding.</summary>
    protected Vector2 Room => Object.RectTransform!.Size - PaddingSize;

    /// <summary>
    /// Returns the children to arrange: those that are active and not marked with <see cref="LayoutIgnore"/>. The list is shared, and
    /// valid only until the next call.
    /// </summary>
    protected List<RectTransform> GetChildrenToArrange()
    {
        children.Clear();
        foreach (var child in Object.Children)
            if (child is { IsOwnActive: true, RectTransform: { } area } && child.Get<LayoutIgnore>() is not { Enabled: true }) children.Add(area);
        return children;
    }

    /// <summary>Moves a child so that its lower left corner is at <paramref name="corner"/>, measured from the lower left corner of the padded area.</summary>
    protected void MoveChild(RectTransform child, Vector2 corner)
    {
        var at = Object.RectTransform!.Min + new Vector2(padding.X, padding.Y) + corner + child.Size * child.Pivot;
        child.Object.LocalPosition = new(at, child.Object.LocalPosition.Z);
    }

    protected void SetFieldAndRequestLayout<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        RequestLayout();
    }

    internal override void OnAttached() => Object.GetOrAddRectTransform();

    protected override void OnEnabled() => RequestLayout();

    void RequestLayout() => LayoutQueue.RequestLayout(this);
}

/// <summary>Excludes an object from the layout group of its parent, for example a background or a badge.</summary>
public sealed class LayoutIgnore : Component
{
}
