using System.Numerics;

namespace Engine;

/// <summary>
/// Lets the player scroll the content within its parent's rectangle. A drag that begins on a button cancels the button's click. The
/// content slows down after the release, and is pulled back softly when dragged beyond its ends.
/// </summary>
public class ScrollView : Component, ILayoutItem, IDragReady, IDragFilter, IDragBegin, IDrag, IDragEnd, IScroll
{
    SceneObject? content;
    /// <summary>Distance by which the content has been scrolled: to the left and upwards from its start.</summary>
    Vector2 scrolled;
    Vector2 lastPosition = new(-1);

    public SceneObject? Content
    {
        get => content;
        set
        {
            if (content?.RectTransform is { } before) before.Resized -= RequestLayout;
            content = value;
            if (value == null) return;
            value.GetOrAddRectTransform().Resized += RequestLayout;
            RequestLayout();
        }
    }

    public bool IsHorizontal { get; set; }
    public bool IsVertical { get; set; } = true;

    /// <summary>Scroll position of the content, from (0, 0) at the lower left end to (1, 1) at the upper right end.</summary>
    public Vector2 Position
    {
        get
        {
            var range = Range;
            return new(range.X > 0 ? scrolled.X / range.X : 0, range.Y > 0 ? 1 - scrolled.Y / range.Y : 1);
        }
        set
        {
            UpdateContentSize();
            ScrollAtOnce(new Vector2(value.X, 1 - value.Y) * Range);
        }
    }

    /// <summary>Raised with the new <see cref="Position"/> when the content has moved for any reason.</summary>
    public event Action<Vector2>? Scrolled;

    /// <summary>The rectangle in which the content is visible.</summary>
    protected RectTransform View => content?.Parent?.RectTransform ?? Object.RectTransform!;
    /// <summary>The largest scrolling distance: the size of the content minus the size of the view.</summary>
    protected Vector2 Range => Vector2.Max(Vector2.Zero, (content?.RectTransform?.Size ?? Vector2.Zero) - View.Size);
    private protected Vector2 ScrolledBy => scrolled;

    /// <summary>Updates the size of the content at once, so that callers can scroll right after filling the list.</summary>
    private protected virtual void UpdateContentSize() { }
    private protected virtual void OnMoved() { }

    internal override void OnAttached() => Object.GetOrAddRectTransform();

    protected override void OnEnabled() => RequestLayout();

    protected override void OnDisabled() => StopScrolling();

    private protected void RequestLayout() => LayoutQueue.RequestLayout(this);

    void ILayoutItem.Arrange()
    {
        UpdateContentSize();
        SetScrollOffset(isDragged || speed != Vector2.Zero ? scrolled : ClampToRange(scrolled));
    }

    private protected Vector2 ClampToRange(Vector2 wanted) => Vector2.Clamp(wanted, Vector2.Zero, Range);

    private protected void ScrollAtOnce(Vector2 wanted)
    {
        StopScrolling();
        SetScrollOffset(wanted);
    }

    void SetScrollOffset(Vector2 wanted)
    {
        if (content?.RectTransform is not { } area) return;
        scrolled = new(IsHorizontal ? wanted.X : scrolled.X, IsVertical ? wanted.Y : scrolled.Y);
        var (view, at) = (View, content.LocalPosition);
        // Change only the coordinates in which the view scrolls. The other one keeps its value from the template.
        if (IsHorizontal) at.X = view.Min.X - scrolled.X - area.Min.X;
        if (IsVertical) at.Y = view.Max.Y + scrolled.Y - area.Max.Y;
        content.LocalPosition = at;
        OnMoved();
        var position = Position;
        if (position == lastPosition) return;
        lastPosition = position;
        SafeCall.Run(Scrolled, position);
    }

    /// <summary>Adopts the content's position if other code has moved it directly.</summary>
    void AdoptContentPosition()
    {
        if (content?.RectTransform is not { } area) return;
        var view = View;
        var found = new Vector2(
            IsHorizontal ? view.Min.X - content.LocalPosition.X - area.Min.X : scrolled.X,
            IsVertical ? content.LocalPosition.Y + area.Max.Y - view.Max.Y : scrolled.Y);
        if (Vector2.DistanceSquared(found, scrolled) > 1e-3f) SetScrollOffset(found);
    }

    // Dragging, slowing down and gliding. All of it uses unscaled time, because windows also scroll while the game is paused.

    /// <summary>The part of the scrolling speed that is left after one second.</summary>
    const float SpeedLeft = 0.1f;
    /// <summary>How far the content follows a finger that drags it just beyond its end, as a part of the finger's movement.</summary>
    const float Compliance = 0.55f;
    /// <summary>Speed in units per second below which the content stops.</summary>
    const float StopSpeed = 8;
    /// <summary>Scrolling distance for one notch of the mouse wheel.</summary>
    const float WheelStep = 140;

    Vector2 speed, gripped;
    Vector2? goal;
    bool isDragged;

    private protected void StopScrolling() => (speed, goal) = (Vector2.Zero, null);

    /// <summary>Scrolls smoothly to a position.</summary>
    private protected void ScrollSmoothly(Vector2 wanted) => (speed, goal) = (Vector2.Zero, ClampToRange(wanted));

    public void OnDragReady(PointerEvent pointer) => StopScrolling();

    /// <summary>Accepts a drag only along the scrolling direction. Others go to the ancestors, such as the pages around a list.</summary>
    public bool WantsDrag(PointerEvent pointer)
    {
        var way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        return content != null && (IsHorizontal && IsVertical || (IsHorizontal ? way.X >= way.Y : IsVertical && way.Y >= way.X));
    }

    public virtual void OnDragBegin(PointerEvent pointer)
    {
        StopScrolling();
        isDragged = true;
        gripped = scrolled - ConvertToScrollOffset(pointer.Position - pointer.Delta);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        var before = scrolled;
        var wanted = gripped + ConvertToScrollOffset(pointer.Position);
        var limited = ClampToRange(wanted);
        SetScrollOffset(limited + SoftenOvershoot(wanted - limited));
        if (Clock.UnscaledDelta <= 0) return;
        var now = (scrolled - before) / Clock.UnscaledDelta;
        speed = Vector2.Lerp(speed, now, 0.5f);
    }

    public virtual void OnDragEnd(PointerEvent pointer)
    {
        isDragged = false;
        // If the finger rested before the release, the content stays where it is.
        if (pointer.Delta == Vector2.Zero) speed = Vector2.Zero;
    }

    public void OnScroll(PointerEvent pointer)
    {
        // A wheel that is still spinning must not undo the drag after its end.
        if (isDragged) return;
        var way = IsVertical ? new Vector2(0, -pointer.Scroll) : new(-pointer.Scroll, 0);
        ScrollSmoothly((goal ?? scrolled) + way * WheelStep);
    }

    Vector2 ConvertToScrollOffset(Vector2 screenPoint) => View.FromScreen(screenPoint) * new Vector2(-1, 1);

    Vector2 SoftenOvershoot(Vector2 beyond)
    {
        var most = Vector2.Max(View.Size, Vector2.One);
        return beyond * Compliance * most / (most + Vector2.Abs(beyond) * Compliance);
    }

    protected override void OnFrame()
    {
        if (content == null) return;
        var time = Clock.UnscaledDelta;
        if (isDragged)
        {
            // Forget the speed of an earlier movement while the finger rests, so that its release doesn't throw the content.
            speed *= MathF.Pow(0.02f, time);
            return;
        }
        if (goal is { } end)
        {
            var next = Vector2.Lerp(scrolled, end, 1 - MathF.Exp(-14 * time));
            if ((next - end).LengthSquared() < 0.25f) (next, goal) = (end, null);
            SetScrollOffset(next);
            return;
        }
        if (speed == Vector2.Zero) AdoptContentPosition();
        var limited = ClampToRange(scrolled);
        if (speed == Vector2.Zero && limited == scrolled) return;
        SetScrollOffset(new(
            CalculateNextPosition(scrolled.X, limited.X, ref speed.X, time),
            CalculateNextPosition(scrolled.Y, limited.Y, ref speed.Y, time)));
    }

    /// <summary>Moves one coordinate by one frame. Within the limits the content slows down, and beyond them it is pulled back like a spring.</summary>
    static float CalculateNextPosition(float at, float limit, ref float speed, float time)
    {
        if (at == limit)
        {
            speed *= MathF.Pow(SpeedLeft, time);
            if (MathF.Abs(speed) < StopSpeed) speed = 0;
            return at + speed * time;
        }
        const float stiffness = 18;
        var beyond = at - limit;
        var pull = (speed + stiffness * beyond) * time;
        var fading = MathF.Exp(-stiffness * time);
        speed = (speed - stiffness * pull) * fading;
        var next = (beyond + pull) * fading;
        // Stop at the limit once the content is back inside or almost there.
        if (MathF.Abs(next) < 0.5f && MathF.Abs(speed) < StopSpeed * 4 || next * beyond < 0) (next, speed) = (0, 0);
        return limit + next;
    }
}
