using System.Numerics;

namespace Engine;

/// <summary>One child beside the other, in the order of the tree.</summary>
public abstract class LineLayout(Vector2 along) : LayoutGroup
{
    readonly Vector2 along = along, across = Vector2.One - along;
    bool sharesRoom;

    /// <summary>The children fill the whole line, all equally long.</summary>
    public bool SharesRoom { get => sharesRoom; set => Change(ref sharesRoom, value); }

    /// <summary>Whether the line begins at the lower end or at the upper one.</summary>
    bool IsDown => along.Y > 0;

    public override Vector2 ContentSize
    {
        get
        {
            var line = LineSize(FindChildren());
            return line + PaddingSize;
        }
    }

    protected override void Arrange()
    {
        var children = FindChildren();
        if (Stretches)
            foreach (var child in children) child.SetSize(child.Size * along + Room * across);

        if (SharesRoom)
        {
            var share = (Room - new Vector2(Spacing * (children.Count - 1))) / Math.Max(1, children.Count);
            foreach (var child in children) child.SetSize(child.Size * across + share * along);
        }

        var line = LineSize(children);
        var at = (Room - line) * Align * along;
        if (IsDown) at += line * along;
        foreach (var child in children)
        {
            var way = child.Size * along;
            if (IsDown) at -= way;
            PlaceChild(child, at + (Room - child.Size) * Align * across);
            at += IsDown ? -Spacing * along : way + Spacing * along;
        }
    }

    Vector2 LineSize(List<RectTransform> children)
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

/// <summary>Children side by side, the first one left.</summary>
public sealed class RowLayout() : LineLayout(Vector2.UnitX);

/// <summary>Children one below the other, the first one on top.</summary>
public sealed class ColumnLayout() : LineLayout(Vector2.UnitY);
