using System.Numerics;

namespace Engine;

/// <summary>
/// The rectangle of a widget. Anchors say which part of the parent's rectangle it hangs on (0 0 is the
/// lower left, 1 1 the upper right), offsets how far its own corners are from there.
/// </summary>
public sealed partial class Area : Component
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), offsetMin = new(-50), offsetMax = new(50);
    Vector2 placedPivot = new(0.5f);
    bool placing;

    internal bool IsLayoutMarked { get; set; }
    internal int LayoutDepth { get; set; }

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }
    /// <summary>The point by which it is held, turned and scaled. Changing it leaves the corners where they are.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }
    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin { get => offsetMin; set => Set(ref offsetMin, value); }
    public Vector2 OffsetMax { get => offsetMax; set => Set(ref offsetMax, value); }

    /// <summary>How much larger than the anchors' rectangle; the plain size where both anchors are one point.</summary>
    public Vector2 SizeDelta
    {
        get => offsetMax - offsetMin;
        set
        {
            var grow = value - SizeDelta;
            if (grow == Vector2.Zero) return;
            offsetMin -= grow * pivot;
            offsetMax += grow * (Vector2.One - pivot);
            Place();
        }
    }

    /// <summary>The pivot's place relative to the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => offsetMin + SizeDelta * pivot;
        set
        {
            var move = value - AnchoredPosition;
            if (move == Vector2.Zero) return;
            offsetMin += move;
            offsetMax += move;
            Place();
        }
    }

    /// <summary>The computed width and height.</summary>
    public Vector2 Size { get; private set; }
    public float Width => Size.X;
    public float Height => Size.Y;
    /// <summary>The lower left corner in the object's own space; the pivot is its origin.</summary>
    public Vector2 Min => -Size * pivot;
    public Vector2 Max => Size * (Vector2.One - pivot);

    /// <summary>The size changed; runs before the children are placed.</summary>
    public event Action? Resized;

    /// <summary>Sets the computed size and leaves the anchors.</summary>
    public void SetSize(Vector2 size) => SizeDelta = size - ParentSize * (anchorMax - anchorMin);

    /// <summary>Hangs it on a part of the parent with its corners so far from there.</summary>
    public void SetAnchors(Vector2 anchorMin, Vector2 anchorMax, Vector2 offsetMin, Vector2 offsetMax)
    {
        (this.anchorMin, this.anchorMax, this.offsetMin, this.offsetMax) = (anchorMin, anchorMax, offsetMin, offsetMax);
        Place();
    }

    /// <summary>Covers the parent but for margins: left, bottom, right, top.</summary>
    public void Fill(float left = 0, float bottom = 0, float right = 0, float top = 0) =>
        SetAnchors(Vector2.Zero, Vector2.One, new(left, bottom), new(-right, -top));

    Vector2 ParentSize => Object.Parent?.Area?.Size ?? Vector2.Zero;

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Place();
    }

    internal override void OnJoined()
    {
        Object.Area = this;
        Place();
    }

    /// <summary>Works out size and local position, then those of the children.</summary>
    internal void Place()
    {
        if (Object == null) return;
        var parent = Object.Parent?.Area;
        var outer = parent?.Size ?? Vector2.Zero;
        var low = outer * anchorMin + offsetMin;
        var size = outer * anchorMax + offsetMax - low;
        placing = true;
        Object.PlaceByArea((parent?.Min ?? Vector2.Zero) + low + size * pivot);
        placing = false;

        var resized = size != Size;
        if (!resized && placedPivot == pivot) return;
        Size = size;
        placedPivot = pivot;
        if (resized) Guard.Run(Resized);
        // Children count from the lower left corner, which the pivot moves in the object's own space.
        foreach (var child in Object.Children)
            if (child.Area is { } area)
            {
                area.Place();
                // Some size themselves by their parent, whatever their anchors say.
                if (resized) LayoutQueue.Mark(area);
            }
        if (!resized) return;
        LayoutQueue.Mark(this);
        parent?.ChildrenChanged();
    }

    /// <summary>Somebody moved the object itself: the offsets follow.</summary>
    internal void PositionSet()
    {
        if (placing) return;
        var low = ParentSize * anchorMin + (Object.Parent?.Area?.Min ?? Vector2.Zero);
        var at = new Vector2(Object.LocalPosition.X, Object.LocalPosition.Y) - low;
        var size = SizeDelta;
        offsetMin = at - Size * pivot;
        offsetMax = offsetMin + size;
    }

    internal void ParentChanged() => Place();

    /// <summary>A child came, went, was switched, moved in the order or changed its size.</summary>
    internal void ChildrenChanged() => LayoutQueue.Mark(this);
}
