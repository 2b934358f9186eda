using System.Numerics;

namespace Engine;

/// <summary>
/// Position and size of a widget. The anchors are points of the parent's rectangle, from (0, 0) for its lower left to (1, 1) for its
/// upper right corner. The offsets are the distances from the anchors to the widget's own corners.
/// </summary>
public sealed class RectTransform : Component
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), offsetMin = new(-50), offsetMax = new(50);
    Vector2 placedPivot = new(0.5f);

    /// <summary>Whether the widget is in the <see cref="LayoutQueue"/>.</summary>
    internal bool IsLayoutMarked { get; set; }
    /// <summary>Number of ancestors, by which the <see cref="LayoutQueue"/> sorts the widgets.</summary>
    internal int LayoutDepth { get; set; }

    public Vector2 AnchorMin { get => anchorMin; set => SetFieldAndRecalculate(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => SetFieldAndRecalculate(ref anchorMax, value); }
    /// <summary>
    /// The origin of the widget, around which it is rotated and scaled, from (0, 0) for its lower left to (1, 1) for its upper right
    /// corner. Changing it doesn't move the widget.
    /// </summary>
    public Vector2 Pivot { get => pivot; set => SetFieldAndRecalculate(ref pivot, value); }
    /// <summary>Distance from the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin { get => offsetMin; set => SetFieldAndRecalculate(ref offsetMin, value); }
    /// <summary>Distance from the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax { get => offsetMax; set => SetFieldAndRecalculate(ref offsetMax, value); }

    /// <summary>The size minus the distance between the anchors. If both anchors are the same point, it is the size itself.</summary>
    public Vector2 SizeDelta
    {
        get => offsetMax - offsetMin;
        set
        {
            var grow = value - SizeDelta;
            if (grow == Vector2.Zero) return;
            offsetMin -= grow * pivot;
            offsetMax += grow * (Vector2.One - pivot);
            RecalculateRect();
        }
    }

    /// <summary>Position of the pivot, relative to the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => offsetMin + SizeDelta * pivot;
        set
        {
            var move = value - AnchoredPosition;
            if (move == Vector2.Zero) return;
            offsetMin += move;
            offsetMax += move;
            RecalculateRect();
        }
    }

    /// <summary>Width and height, computed from the parent's size, the anchors and the offsets.</summary>
    public Vector2 Size { get; private set; }
    public float Width => Size.X;
    public float Height => Size.Y;
    /// <summary>The lower left corner in local coordinates, whose origin is the pivot.</summary>
    public Vector2 Min => -Size * pivot;
    /// <summary>The upper right corner in local coordinates.</summary>
    public Vector2 Max => Size * (Vector2.One - pivot);

    /// <summary>Raised when the size has changed, before the children are moved.</summary>
    public event Action? Resized;

    /// <summary>Sets width and height without changing the anchors.</summary>
    public void SetSize(Vector2 size) => SizeDelta = size - ParentSize * (anchorMax - anchorMin);

    /// <summary>Sets both anchors and both offsets at once.</summary>
    public void SetAnchorsAndOffsets(Vector2 anchorMin, Vector2 anchorMax, Vector2 offsetMin, Vector2 offsetMax)
    {
        (this.anchorMin, this.anchorMax, this.offsetMin, this.offsetMax) = (anchorMin, anchorMax, offsetMin, offsetMax);
        RecalculateRect();
    }

    /// <summary>Makes the widget cover its parent, except for the given margins.</summary>
    public void FillParent(float left = 0, float bottom = 0, float right = 0, float top = 0) =>
        SetAnchorsAndOffsets(Vector2.Zero, Vector2.One, new(left, bottom), new(-right, -top));

    Vector2 ParentSize => Object.Parent?.RectTransform?.Size ?? Vector2.Zero;

    void SetFieldAndRecalculate(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        RecalculateRect();
    }

    internal override void OnAttached()
    {
        Object.RectTransform = this;
        RecalculateRect();
    }

    /// <summary>Updates the size and position of the widget, and then those of its children.</summary>
    internal void RecalculateRect()
    {
        if (Object == null) return;
        var parent = Object.Parent?.RectTransform;
        var outer = parent?.Size ?? Vector2.Zero;
        var low = outer * anchorMin + offsetMin;
        var size = outer * anchorMax + offsetMax - low;
        Object.SetPositionFromRect((parent?.Min ?? Vector2.Zero) + low + size * pivot);

        var resized = size != Size;
        if (!resized && placedPivot == pivot) return;
        Size = size;
        placedPivot = pivot;
        if (resized) SafeCall.Run(Resized);
        // The children are positioned relative to the lower left corner. A change of the pivot moves that corner in local coordinates.
        foreach (var child in Object.Children)
            if (child.RectTransform is { } area)
            {
                area.RecalculateRect();
                // Aspect fitters and the like derive their size from the parent, even if their anchors don't.
                if (resized) LayoutQueue.RequestLayout(area);
            }
        if (!resized) return;
        LayoutQueue.RequestLayout(this);
        parent?.OnChildrenChanged();
    }

    /// <summary>Updates the offsets after other code has set the object's position directly.</summary>
    internal void OnPositionSet()
    {
        var low = ParentSize * anchorMin + (Object.Parent?.RectTransform?.Min ?? Vector2.Zero);
        var at = new Vector2(Object.LocalPosition.X, Object.LocalPosition.Y) - low;
        var size = SizeDelta;
        offsetMin = at - Size * pivot;
        offsetMax = offsetMin + size;
    }

    internal void OnParentChanged() => RecalculateRect();

    /// <summary>Requests a new layout after a child was added, removed, shown, hidden, reordered or resized.</summary>
    internal void OnChildrenChanged() => LayoutQueue.RequestLayout(this);

    // Conversion between local and screen coordinates. If no camera is given, the one that shows the canvas is used.

    /// <summary>Converts a point from local to screen coordinates. The centre of the rectangle is (Min + Max) / 2.</summary>
    public Vector2 ToScreen(Vector2 local, Camera? camera = null) =>
        ScreenSpace.FromWorld(Object.ToWorld(new(local, 0)), camera ?? Canvas.FindCameraOf(Object));

    /// <summary>Converts a point from screen to local coordinates.</summary>
    public Vector2 FromScreen(Vector2 point, Camera? camera = null)
    {
        ScreenSpace.TryHitPlane(Object.World, ScreenSpace.GetRay(point, camera ?? Canvas.FindCameraOf(Object)), out var local);
        return local;
    }

    /// <summary>Returns whether a point of the screen lies inside the rectangle.</summary>
    public bool Contains(Vector2 point, Camera? camera = null) => Contains(ScreenSpace.GetRay(point, camera ?? Canvas.FindCameraOf(Object)));

    internal bool Contains(in Ray ray)
    {
        if (!ScreenSpace.TryHitPlane(Object.World, ray, out var local)) return false;
        var (min, max) = (Min, Max);
        return local.X >= min.X && local.Y >= min.Y && local.X < max.X && local.Y < max.Y;
    }

    internal Vector4 GetScreenBounds(Camera? camera)
    {
        var bounds = new Vector4(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        for (var corner = 0; corner < 4; corner++)
            ExtendBounds(ref bounds, ScreenSpace.FromWorld(Object.ToWorld(new(GetLocalCorner(corner), 0)), camera));
        return bounds;
    }

    /// <summary>Returns the length of one local unit on the screen.</summary>
    internal float GetScreenScale(Camera? camera) => Vector2.Distance(
        ScreenSpace.FromWorld(Object.ToWorld(default), camera), ScreenSpace.FromWorld(Object.ToWorld(Vector3.UnitY), camera));

    Vector2 GetLocalCorner(int index) => new((index & 1) == 0 ? Min.X : Max.X, (index & 2) == 0 ? Min.Y : Max.Y);

    static void ExtendBounds(ref Vector4 bounds, Vector2 at) => bounds = new(
        MathF.Min(bounds.X, at.X), MathF.Min(bounds.Y, at.Y), MathF.Max(bounds.Z, at.X), MathF.Max(bounds.W, at.Y));
}
