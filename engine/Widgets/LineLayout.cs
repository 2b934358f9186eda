using System.Numerics;

namespace Engine;

/// <summary>Base class of rows and columns, which arrange their children in hierarchy order.</summary>
public abstract class LineLayout(Vector2 along) : LayoutGroup
{
    readonly Vector2 along = along, across = Vector2.One - along;
    bool sharesRoom;

    /// <summary>Whether the children share the whole length of the row or column equally.</summary>
    public bool SharesRoom { get => sharesRoom; set => SetFieldAndRequestLayout(ref sharesRoom, value); }

    /// <summary>Whether the children are arranged from top to bottom instead of from left to right.</summary>
    bool IsDown => along.Y > 0;

    public override Vector2 ContentSize => CalculateContentSize(GetChildrenToArrange()) + PaddingSize;

    protected override void Arrange()
    {
        var children = GetChildrenToArrange();
        if (Stretches)
            foreach (var child in children) child.SetSize(child.Size * along + Room * across);

        if (SharesRoom)
        {
            var share = (Room - new Vector2(Spacing * (children.Count - 1))) / Math.Max(1, children.Count);
            foreach (var child in children) child.SetSize(child.Size * across + share * along);
        }

        var line = CalculateContentSize(children);
        var at = (Room - line) * Align * along;
        if (IsDown) at += line * along;
        foreach (var child in children)
        {
            var way = child.Size * along;
            if (IsDown) at -= way;
            MoveChild(child, at + (Room - child.Size) * Align * across);
            at += IsDown ? -Spacing * along : way + Spacing * along;
        }
    }

    Vector2 CalculateContentSize(List<RectTransform> children)
    {
        var (length, breadth) = (Spacing * Math.Max(0, children.Count - 1), 0f);
        foreach (var child in children)
        {
            length += Vector2.Dot(child.Size, along);
            breadth = MathF.Max(breadth, Vector2.Dot(child.Size, across));
        }
        return length * along + breadth * across;
    }
}

/// <summary>Arranges its children from left to right.</summary>
public sealed class RowLayout() : LineLayout(Vector2.UnitX);

/// <summary>Arranges its children from top to bottom.</summary>
public sealed class ColumnLayout() : LineLayout(Vector2.UnitY);
