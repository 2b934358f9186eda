using System.Numerics;

namespace Engine;

/// <summary>
/// Moves its content behind the rectangle of the content's parent. A drag that begins on a child takes the
/// child's click. It runs on after a push, and gives way softly at its ends.
/// </summary>
public class ScrollView : Component, ILayoutItem, IDragReady, IDragFilter, IDragBegin, IDrag, IDragEnd, IScroll
{
    SceneObject? content;
    /// <summary>How far the content has gone left and up from its beginning.</summary>
    Vector2 scrolled;
    Vector2 told = new(-1);

    public SceneObject? Content
    {
        get => content;
        set
        {
            if (content?.RectTransform is { } before) before.Resized -= Mark;
            content = value;
            if (value == null) return;
            (value.RectTransform ?? value.Add<RectTransform>()).Resized += Mark;
            Mark();
        }
    }

    public bool IsHorizontal { get; set; }
    public bool IsVertical { get; set; } = true;

    /// <summary>0 0 is the lower left end, 1 1 the upper right.</summary>
    public Vector2 Position
    {
        get
        {
            var range = Range;
            return new(range.X > 0 ? scrolled.X / range.X : 0, range.Y > 0 ? 1 - scrolled.Y / range.Y : 1);
        }
        set
        {
            Settle();
            JumpTo(new Vector2(value.X, 1 - value.Y) * Range);
        }
    }

    /// <summary>The content moved, by whatever cause; gets the new <see cref="Position"/>.</summary>
    public event Action<Vector2>? Scrolled;

    /// <summary>The open part.</summary>
    protected RectTransform View => content?.Parent?.RectTransform ?? Object.RectTransform!;
    /// <summary>How much of the content is out of sight.</summary>
    protected Vector2 Range => Vector2.Max(Vector2.Zero, (content?.RectTransform?.Size ?? Vector2.Zero) - View.Size);
    private protected Vector2 ScrolledBy => scrolled;

    /// <summary>Makes sure that the content has its size, for those who scroll right after filling it.</summary>
    private protected virtual void Settle() { }
    private protected virtual void OnMoved() { }

    internal override void OnAttached()
    {
        if (Object.RectTransform == null) Object.Add<RectTransform>();
    }

    protected override void OnEnabled() => Mark();

    protected override void OnDisabled() => Stop();

    private protected void Mark()
    {
        if (Object?.RectTransform is { } area) LayoutQueue.Mark(area);
    }

    void ILayoutItem.Arrange()
    {
        Settle();
        MoveTo(isDragged || speed != Vector2.Zero ? scrolled : Limit(scrolled));
    }

    private protected Vector2 Limit(Vector2 wanted) => Vector2.Clamp(wanted, Vector2.Zero, Range);

    private protected void JumpTo(Vector2 wanted)
    {
        Stop();
        MoveTo(wanted);
    }

    void MoveTo(Vector2 wanted)
    {
        if (content?.RectTransform is not { } area) return;
        scrolled = new(IsHorizontal ? wanted.X : scrolled.X, IsVertical ? wanted.Y : scrolled.Y);
        var (view, at) = (View, content.LocalPosition);
        // Only the ways that scroll: the other one is the template's business.
        if (IsHorizontal) at.X = view.Min.X - scrolled.X - area.Min.X;
        if (IsVertical) at.Y = view.Max.Y + scrolled.Y - area.Max.Y;
        content.LocalPosition = at;
        OnMoved();
        var position = Position;
        if (position == told) return;
        told = position;
        SafeCall.Run(Scrolled, position);
    }

    /// <summary>Somebody may have moved the content itself.</summary>
    void ReadPlace()
    {
        if (content?.RectTransform is not { } area) return;
        var view = View;
        var found = new Vector2(
            IsHorizontal ? view.Min.X - content.LocalPosition.X - area.Min.X : scrolled.X,
            IsVertical ? content.LocalPosition.Y + area.Max.Y - view.Max.Y : scrolled.Y);
        if (Vector2.DistanceSquared(found, scrolled) > 1e-3f) MoveTo(found);
    }

    // How it follows the finger, runs on and comes to rest. Windows scroll while the game is paused.

    /// <summary>What is left of the speed after a second.</summary>
    const float Slowness = 0.1f;
    /// <summary>How much of the way beyond an end the content follows the finger at first.</summary>
    const float Give = 0.55f;
    const float StopSpeed = 8;
    /// <summary>The way for one notch of the wheel.</summary>
    const float WheelStep = 140;

    Vector2 speed, gripped;
    Vector2? goal;
    bool isDragged;

    private protected void Stop() => (speed, goal) = (Vector2.Zero, null);

    /// <summary>Glides there.</summary>
    private protected void GlideTo(Vector2 wanted) => (speed, goal) = (Vector2.Zero, Limit(wanted));

    public void OnDragReady(PointerEvent pointer) => Stop();

    /// <summary>A drag across the list is for others, such as a row of pages around it.</summary>
    public bool WantsDrag(PointerEvent pointer)
    {
        var way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        return content != null && (IsHorizontal && IsVertical || (IsHorizontal ? way.X >= way.Y : IsVertical && way.Y >= way.X));
    }

    public virtual void OnDragBegin(PointerEvent pointer)
    {
        Stop();
        isDragged = true;
        gripped = scrolled - ScrolledAt(pointer.Position - pointer.Delta);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        var before = scrolled;
        var wanted = gripped + ScrolledAt(pointer.Position);
        var limited = Limit(wanted);
        MoveTo(limited + Soften(wanted - limited));
        if (Clock.UnscaledDelta <= 0) return;
        var now = (scrolled - before) / Clock.UnscaledDelta;
        speed = Vector2.Lerp(speed, now, 0.5f);
    }

    public virtual void OnDragEnd(PointerEvent pointer)
    {
        isDragged = false;
        // A finger that rested before it let go pushes nothing.
        if (pointer.Delta == Vector2.Zero) speed = Vector2.Zero;
    }

    public void OnScroll(PointerEvent pointer)
    {
        var way = IsVertical ? new Vector2(0, -pointer.Scroll) : new(-pointer.Scroll, 0);
        GlideTo((goal ?? scrolled) + way * WheelStep);
    }

    Vector2 ScrolledAt(Vector2 screenPoint) => View.FromScreen(screenPoint) * new Vector2(-1, 1);

    Vector2 Soften(Vector2 beyond)
    {
        var most = Vector2.Max(View.Size, Vector2.One);
        return beyond * Give * most / (most + Vector2.Abs(beyond) * Give);
    }

    protected override void OnFrame()
    {
        if (content == null) return;
        var time = Clock.UnscaledDelta;
        if (isDragged)
        {
            speed *= MathF.Pow(0.02f, time);
            return;
        }
        if (goal is { } end)
        {
            var next = Vector2.Lerp(scrolled, end, 1 - MathF.Exp(-14 * time));
            if ((next - end).LengthSquared() < 0.25f) (next, goal) = (end, null);
            MoveTo(next);
            return;
        }
        if (speed == Vector2.Zero) ReadPlace();
        var limited = Limit(scrolled);
        if (speed == Vector2.Zero && limited == scrolled) return;
        MoveTo(new(
            Run(scrolled.X, limited.X, ref speed.X, time),
            Run(scrolled.Y, limited.Y, ref speed.Y, time)));
    }

    /// <summary>One way: runs out within the limits, and springs back to them from beyond.</summary>
    static float Run(float at, float limit, ref float speed, float time)
    {
        if (at == limit)
        {
            speed *= MathF.Pow(Slowness, time);
            if (MathF.Abs(speed) < StopSpeed) speed = 0;
            return at + speed * time;
        }
        const float stiffness = 18;
        var beyond = at - limit;
        var pull = (speed + stiffness * beyond) * time;
        var fading = MathF.Exp(-stiffness * time);
        speed = (speed - stiffness * pull) * fading;
        var next = (beyond + pull) * fading;
        // Back inside, or as good as: rest there.
        if (MathF.Abs(next) < 0.5f && MathF.Abs(speed) < StopSpeed * 4 || next * beyond < 0) (next, speed) = (0, 0);
        return limit + next;
    }
}
