using System.Numerics;

namespace Engine;

/// <summary>
/// Moves its content behind the rectangle of the content's parent. A drag that begins on a child takes the
/// child's click. It runs on after a push, and gives way softly at its ends.
/// </summary>
public partial class ScrollView : Component, ILayoutPart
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
            if (content?.Area is { } before) before.Resized -= Mark;
            content = value;
            if (value == null) return;
            (value.Area ?? value.Add<Area>()).Resized += Mark;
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
    protected Area View => content?.Parent?.Area ?? Object.Area!;
    /// <summary>How much of the content is out of sight.</summary>
    protected Vector2 Range => Vector2.Max(Vector2.Zero, (content?.Area?.Size ?? Vector2.Zero) - View.Size);
    private protected Vector2 ScrolledBy => scrolled;

    /// <summary>Makes sure that the content has its size, for those who scroll right after filling it.</summary>
    private protected virtual void Settle() { }
    private protected virtual void OnMoved() { }

    internal override void OnJoined()
    {
        if (Object.Area == null) Object.Add<Area>();
    }

    protected override void OnEnabled() => Mark();

    protected override void OnDisabled() => Stop();

    private protected void Mark()
    {
        if (Object?.Area is { } area) LayoutQueue.Mark(area);
    }

    void ILayoutPart.Arrange()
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
        if (content?.Area is not { } area) return;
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
        Guard.Run(Scrolled, position);
    }

    /// <summary>Somebody may have moved the content itself.</summary>
    void ReadPlace()
    {
        if (content?.Area is not { } area) return;
        var view = View;
        var found = new Vector2(
            IsHorizontal ? view.Min.X - content.LocalPosition.X - area.Min.X : scrolled.X,
            IsVertical ? content.LocalPosition.Y + area.Max.Y - view.Max.Y : scrolled.Y);
        if (Vector2.DistanceSquared(found, scrolled) > 1e-3f) MoveTo(found);
    }
}
