using System.Numerics;

namespace Engine;

/// <summary>
/// The rectangle of a widget. Anchors say which part of the parent's rectangle it hangs on (0 0 is the
/// lower left, 1 1 the upper right), offsets how far its own corners are from there.
/// </summary>
public sealed class RectTransform : Component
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
            Recalculate();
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
            Recalculate();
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
        Recalculate();
    }

    /// <summary>Covers the parent but for margins: left, bottom, right, top.</summary>
    public void Fill(float left = 0, float bottom = 0, float right = 0, float top = 0) =>
        SetAnchors(Vector2.Zero, Vector2.One, new(left, bottom), new(-right, -top));

    Vector2 ParentSize => Object.Parent?.RectTransform?.Size ?? Vector2.Zero;

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Recalculate();
    }

    internal override void OnAttached()
    {
        Object.RectTransform = this;
        Recalculate();
    }

    /// <summary>Works out size and local position, then those of the children.</summary>
    internal void Recalculate()
    {
        if (Object == null) return;
        var parent = Object.Parent?.RectTransform;
        var outer = parent?.Size ?? Vector2.Zero;
        var low = outer * anchorMin + offsetMin;
        var size = outer * anchorMax + offsetMax - low;
        placing = true;
        Object.SetPositionFromRect((parent?.Min ?? Vector2.Zero) + low + size * pivot);
        placing = false;

        var resized = size != Size;
        if (!resized && placedPivot == pivot) return;
        Size = size;
        placedPivot = pivot;
        if (resized) SafeCall.Run(Resized);
        // Children count from the lower left corner, which the pivot moves in the object's own space.
        foreach (var child in Object.Children)
            if (child.RectTransform is { } area)
            {
                area.Recalculate();
                // Some size themselves by their parent, whatever their anchors say.
                if (resized) LayoutQueue.Mark(area);
            }
        if (!resized) return;
        LayoutQueue.Mark(this);
        parent?.OnChildrenChanged();
    }

    /// <summary>Somebody moved the object itself: the offsets follow.</summary>
    internal void OnPositionSet()
    {
        if (placing) return;
        var low = ParentSize * anchorMin + (Object.Parent?.RectTransform?.Min ?? Vector2.Zero);
        var at = new Vector2(Object.LocalPosition.X, Object.LocalPosition.Y) - low;
        var size = SizeDelta;
        offsetMin = at - Size * pivot;
        offsetMax = offsetMin + size;
    }

    internal void OnParentChanged() => Recalculate();

    /// <summary>A child came, went, was switched, moved in the order or changed its size.</summary>
    internal void OnChildrenChanged() => LayoutQueue.Mark(this);

    // Between the rectangle's own space and the screen. Unless a camera is given, the canvas's own counts.

    /// <summary>The place on the screen of a point of the own space; the centre is (Min + Max) / 2.</summary>
    public Vector2 ToScreen(Vector2 local, Camera? camera = null) =>
        ScreenSpace.FromWorld(Object.ToWorld(new(local, 0)), camera ?? Canvas.CameraOf(Object));

    /// <summary>The point of the own space that is seen at a place on the screen.</summary>
    public Vector2 FromScreen(Vector2 point, Camera? camera = null)
    {
        ScreenSpace.TryOnPlane(Object.World, ScreenSpace.RayAt(point, camera ?? Canvas.CameraOf(Object)), out var local);
        return local;
    }

    /// <summary>Whether the rectangle is seen at a place on the screen.</summary>
    public bool Contains(Vector2 point, Camera? camera = null) => Contains(ScreenSpace.RayAt(point, camera ?? Canvas.CameraOf(Object)));

    internal bool Contains(in Ray ray)
    {
        if (!ScreenSpace.TryOnPlane(Object.World, ray, out var local)) return false;
        var (min, max) = (Min, Max);
        return local.X >= min.X && local.Y >= min.Y && local.X < max.X && local.Y < max.Y;
    }

    /// <summary>The smallest upright rectangle around this one in another's own space: left, bottom, right, top.</summary>
    public Vector4 BoundsIn(RectTransform other)
    {
        Matrix4x4.Invert(other.Object.World, out var toOther);
        return Bounds(Object.World * toOther);
    }

    internal Vector4 BoundsOnScreen(Camera? camera)
    {
        var bounds = new Vector4(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        for (var corner = 0; corner < 4; corner++)
            Extend(ref bounds, ScreenSpace.FromWorld(Object.ToWorld(new(Corner(corner), 0)), camera));
        return bounds;
    }

    /// <summary>How large a unit of the own space is on the screen.</summary>
    internal float UnitOnScreen(Camera? camera) => Vector2.Distance(
        ScreenSpace.FromWorld(Object.ToWorld(default), camera), ScreenSpace.FromWorld(Object.ToWorld(Vector3.UnitY), camera));

    Vector4 Bounds(in Matrix4x4 to)
    {
        var bounds = new Vector4(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        for (var corner = 0; corner < 4; corner++)
        {
            var at = Vector3.Transform(new(Corner(corner), 0), to);
            Extend(ref bounds, new(at.X, at.Y));
        }
        return bounds;
    }

    Vector2 Corner(int index) => new((index & 1) == 0 ? Min.X : Max.X, (index & 2) == 0 ? Min.Y : Max.Y);

    static void Extend(ref Vector4 bounds, Vector2 at) => bounds = new(
        MathF.Min(bounds.X, at.X), MathF.Min(bounds.Y, at.Y), MathF.Max(bounds.Z, at.X), MathF.Max(bounds.W, at.Y));
}
