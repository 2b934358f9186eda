using System.Numerics;

namespace Engine;

// How it follows the finger, runs on and comes to rest. Windows scroll while the game is paused.
public partial class ScrollView : IDragReady, IDragFilter, IDragBegin, IDrag, IDragEnd, IScroll
{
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
