using System.Numerics;

namespace Engine;

/// <summary>Delivers presses to widgets. Without a live one, nothing below the screen is touched.</summary>
public sealed class EventSystem : Component
{
    static readonly List<EventSystem> live = [];

    readonly List<PointerEvent> pointers = [];
    readonly List<Hit> hits = [];

    /// <summary>The live one that came last.</summary>
    public static EventSystem? Current => live.Count > 0 ? live[^1] : null;

    protected override void OnEnabled()
    {
        Current?.EndPress();
        live.Add(this);
    }

    protected override void OnDisabled()
    {
        live.Remove(this);
        EndPress();
    }

    /// <summary>No release will come any more for what is pressed.</summary>
    void EndPress()
    {
        foreach (var pointer in pointers) Cancel(pointer);
        pointers.Clear();
    }

    /// <summary>All elements under a screen point, topmost first; of one canvas when given.</summary>
    public void HitTest(Vector2 screenPoint, List<Hit> hits, Canvas? only = null) => HitSearch.Run(screenPoint, hits, only);

    /// <summary>The topmost element under a screen point.</summary>
    public SceneObject? HitTest(Vector2 screenPoint)
    {
        HitSearch.Run(screenPoint, hits, only: null);
        return hits.Count > 0 ? hits[0].Object : null;
    }

    /// <summary>The loop calls it once a frame, before OnFrame.</summary>
    internal void Deliver()
    {
        for (var i = 0; i < Input.Touches.Count && IsEffectivelyEnabled; i++) Follow(Input.Touches[i]);
        if (!IsEffectivelyEnabled) return;
        FollowMouse();
        UpdateSelection();
    }

    void Follow(in Touch touch)
    {
        var pointer = Find(touch.Id);
        if (touch.Phase == TouchPhase.Began)
        {
            if (pointer == null) pointers.Add(pointer = new() { Id = touch.Id });
            Press(pointer, touch.Position);
        }
        // A touch that began before this event system was there is none of its business.
        else if (pointer is { IsDown: true })
        {
            MoveTo(pointer, touch.Position);
            // Another finger of this frame may have closed the game's ears.
            if (touch.Phase == TouchPhase.Cancelled || Input.IsClosed) Cancel(pointer);
            else
            {
                Drag(pointer);
                if (touch.Phase == TouchPhase.Ended) Release(pointer);
            }
        }
    }

    PointerEvent? Find(int id)
    {
        foreach (var pointer in pointers)
            if (pointer.Id == id) return pointer;
        return null;
    }

    void MoveTo(PointerEvent pointer, Vector2 position)
    {
        pointer.Delta = position - pointer.Position;
        pointer.Position = position;
        UpdateHover(pointer);
    }

    /// <summary>Tells the elements that the pointer left or came; they may have moved under it, too.</summary>
    void UpdateHover(PointerEvent pointer) => Enter(pointer, HitTest(pointer.Position));

    static void Enter(PointerEvent pointer, SceneObject? over)
    {
        pointer.Over = over;
        var entered = pointer.Entered;
        if (entered.Count > 0 ? entered[0] == over && IsHierarchyIntact(entered) : over == null) return;
        for (var i = 0; i < entered.Count;)
        {
            var left = entered[i];
            if (left.IsAlive && IsWithin(over, left))
            {
                i++;
                continue;
            }
            entered.RemoveAt(i);
            Handlers.CallIncludingInactive<IPointerExit>(left, pointer, static (part, p) => part.OnPointerExit(p));
        }
        var place = 0;
        for (var at = over; at != null; at = at.Parent)
        {
            if (entered.Contains(at)) continue;
            entered.Insert(place++, at);
            Handlers.Call<IPointerEnter>(at, pointer, static (part, p) => part.OnPointerEnter(p));
        }
    }

    /// <summary>Nothing of what was entered has been hung elsewhere or destroyed.</summary>
    static bool IsHierarchyIntact(List<SceneObject> entered)
    {
        for (var i = 0; i < entered.Count; i++)
            if (!entered[i].IsAlive || entered[i].Parent != (i + 1 < entered.Count ? entered[i + 1] : null)) return false;
        return true;
    }

    static bool IsWithin(SceneObject? target, SceneObject above)
    {
        for (var at = target; at != null; at = at.Parent)
            if (at == above) return true;
        return false;
    }

    // The mouse while nothing is pressed. It is finger 0.

    void FollowMouse()
    {
        if (!Input.HasMouse && Input.Wheel == 0) return;
        var pointer = Find(0);
        if (pointer == null) pointers.Add(pointer = new());
        if (!pointer.IsDown) MoveTo(pointer, Input.PointerPosition);
        if (Input.Wheel == 0) return;
        pointer.Scroll = Input.Wheel;
        Handlers.Call<IScroll>(Handlers.Find<IScroll>(pointer.Over), pointer, static (part, p) => part.OnScroll(p));
        pointer.Scroll = 0;
    }

    // From the press to the release.

    /// <summary>Fingers tremble: a shorter way is no drag.</summary>
    const float DragThreshold = 10;

    void Press(PointerEvent pointer, Vector2 position)
    {
        (pointer.Position, pointer.PressPosition, pointer.Delta) = (position, position, Vector2.Zero);
        (pointer.PressTime, pointer.DragThreshold, pointer.MayClick) = (Clock.UnscaledTime, DragThreshold, true);
        pointer.IsDown = pointer.IsHeld = true;
        (pointer.Dragged, pointer.IsDragging) = (null, false);
        UpdateHover(pointer);
        pointer.PressedOver = pointer.Over;
        pointer.Clickable = Handlers.Find<IPointerClick>(pointer.Over);
        pointer.Pressed = Handlers.Find<IPointerDown>(pointer.Over) ?? pointer.Clickable;

        if (Selected != null && Handlers.Find<ISelected>(pointer.Over) != Selected) Select(null);
        Handlers.Call<IPointerDown>(pointer.Pressed, pointer, static (part, p) => part.OnPointerDown(p));
        Handlers.Call<IDragReady>(Handlers.Find<IDrag>(pointer.PressedOver), pointer, static (part, p) => part.OnDragReady(p));
    }

    void Drag(PointerEvent pointer)
    {
        if (!pointer.IsDragging) BeginDrag(pointer);
        if (pointer.IsDragging && pointer.Delta != Vector2.Zero)
            Handlers.Call<IDrag>(pointer.Dragged, pointer, static (part, p) => part.OnDrag(p));
    }

    static void BeginDrag(PointerEvent pointer)
    {
        if (pointer.Delta == Vector2.Zero || (pointer.Position - pointer.PressPosition).Length() < pointer.DragThreshold) return;
        var dragged = Handlers.Find<IDrag>(pointer.PressedOver);
        while (dragged != null && !AcceptsDrag(dragged, pointer)) dragged = Handlers.Find<IDrag>(dragged.Parent);
        if (dragged == null) return;

        (pointer.Dragged, pointer.IsDragging) = (dragged, true);
        if (dragged != pointer.Pressed) pointer.MayClick = false;
        Handlers.Call<IDragBegin>(dragged, pointer, static (part, p) => part.OnDragBegin(p));
        // What lies on a moving list must not stay pressed.
        if (dragged != pointer.Pressed) EndPress(pointer);
    }

    static bool AcceptsDrag(SceneObject dragged, PointerEvent pointer)
    {
        for (var i = 0; i < dragged.Components.Count; i++)
            if (dragged.Components[i] is IDragFilter filter && dragged.Components[i].IsEffectivelyEnabled && !filter.WantsDrag(pointer)) return false;
        return true;
    }

    void Release(PointerEvent pointer)
    {
        EndPress(pointer);
        if (pointer.MayClick && pointer.Clickable is { IsAlive: true } clickable && Handlers.Find<IPointerClick>(pointer.Over) == clickable)
            Handlers.Call<IPointerClick>(clickable, pointer, static (part, p) => part.OnPointerClick(p));
        if (pointer.IsDragging)
            Handlers.Call<IDrop>(Handlers.Find<IDrop>(pointer.Over), pointer, static (part, p) => part.OnDrop(p));
        End(pointer);
    }

    /// <summary>The press ends without a click or a drop.</summary>
    static void Cancel(PointerEvent pointer)
    {
        if (pointer.IsDown)
        {
            pointer.MayClick = false;
            EndPress(pointer);
            End(pointer);
        }
        Enter(pointer, null);
    }

    static void EndPress(PointerEvent pointer)
    {
        if (!pointer.IsHeld) return;
        pointer.IsHeld = false;
        Handlers.CallIncludingInactive<IPointerUp>(pointer.Pressed, pointer, static (part, p) => part.OnPointerUp(p));
    }

    static void End(PointerEvent pointer)
    {
        if (pointer.IsDragging) Handlers.CallIncludingInactive<IDragEnd>(pointer.Dragged, pointer, static (part, p) => part.OnDragEnd(p));
        (pointer.IsDown, pointer.IsDragging, pointer.Pressed, pointer.Dragged) = (false, false, null, null);
        (pointer.Clickable, pointer.PressedOver) = (null, null);
        if (!Input.HasMouse || pointer.Id != 0) Enter(pointer, null);
    }

    // One element may be selected; the keys are its business.

    public SceneObject? Selected { get; private set; }

    public void Select(SceneObject? target)
    {
        if (target is { IsActive: false }) target = null;
        if (target == Selected) return;
        var before = Selected;
        Selected = target;
        if (before is { IsAlive: true }) Tell(before);
        if (Selected == target) Handlers.Call<ISelected>(target, static part => part.OnSelected());

        // Also when it was hidden: it must not believe that it is selected when it comes back.
        static void Tell(SceneObject left)
        {
            for (var i = 0; i < left.Components.Count; i++)
                if (left.Components[i] is IDeselected part && left.Components[i].IsCreated) SafeCall.Run(part.OnDeselected);
        }
    }

    void UpdateSelection()
    {
        if (Selected is not { IsActive: true, IsAlive: true }) Select(null);
        if (Selected == null) return;
        for (var i = 0; i < Input.KeyEvents.Count && Selected != null; i++)
            if (Input.KeyEvents[i] is { Change: not KeyChange.Released } down) Press(down.Key, Selected);
        Handlers.Call<IUpdateSelected>(Selected, static part => part.OnUpdateSelected());
    }

    void Press(Key key, SceneObject selected)
    {
        if (key == Key.Enter)
        {
            if (IsWithinReach(selected)) Handlers.Call<ISubmit>(selected, static part => part.OnSubmit());
        }
        else if (key == Key.Left) Move(-Vector2.UnitX);
        else if (key == Key.Right) Move(Vector2.UnitX);
        else if (key == Key.Up) Move(Vector2.UnitY);
        else if (key == Key.Down) Move(-Vector2.UnitY);

        void Move(Vector2 direction)
        {
            moveDirection = direction;
            Handlers.Call<IMove>(selected, static part => part.OnMove(moveDirection));
        }
    }

    static Vector2 moveDirection;

    /// <summary>What no finger could press, below a pop-up or in a hidden window, no key confirms either.</summary>
    bool IsWithinReach(SceneObject selected) =>
        selected.RectTransform is { } area && HitTest(area.ToScreen((area.Min + area.Max) / 2)) is { } top && IsWithin(top, selected);
}
