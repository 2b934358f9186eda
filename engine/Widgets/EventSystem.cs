using System.Numerics;

namespace Engine;

/// <summary>Sends presses, drags, mouse movements and keys to widgets. While no event system is enabled, widgets receive no input.</summary>
public sealed class EventSystem : Component
{
    static readonly List<EventSystem> live = [];

    readonly List<PointerEvent> pointers = [];
    readonly List<Hit> hits = [];

    /// <summary>The event system that was enabled last, or null.</summary>
    public static EventSystem? Current => live.Count > 0 ? live[^1] : null;

    protected override void OnEnabled()
    {
        Current?.CancelAllPresses();
        live.Add(this);
    }

    protected override void OnDisabled()
    {
        live.Remove(this);
        CancelAllPresses();
    }

    /// <summary>Cancels all presses. Called when another event system takes over or this one is disabled, since their releases won't arrive here.</summary>
    void CancelAllPresses()
    {
        foreach (var pointer in pointers) CancelPointer(pointer);
        pointers.Clear();
    }

    /// <summary>
    /// Fills <paramref name="hits"/> with all widgets under a screen point, topmost first. If <paramref name="only"/> is given, other
    /// canvases are ignored.
    /// </summary>
    public void HitTest(Vector2 screenPoint, List<Hit> hits, Canvas? only = null) => HitSearch.FindHits(screenPoint, hits, only);

    /// <summary>Returns the topmost widget under a screen point, or null.</summary>
    public SceneObject? HitTest(Vector2 screenPoint)
    {
        HitSearch.FindHits(screenPoint, hits, only: null);
        return hits.Count > 0 ? hits[0].Object : null;
    }

    /// <summary>Sends this frame's input to the widgets. Called once per frame, before the components' OnFrame.</summary>
    internal void DeliverInput()
    {
        for (var i = 0; i < Input.Touches.Count && IsEffectivelyEnabled; i++) HandleTouch(Input.Touches[i]);
        if (!IsEffectivelyEnabled) return;
        HandleHoverAndWheel();
        DeliverInputToSelected();
    }

    void HandleTouch(in Touch touch)
    {
        var pointer = FindPointer(touch.Id);
        if (touch.Phase == TouchPhase.Began)
        {
            if (pointer == null) pointers.Add(pointer = new() { Id = touch.Id });
            BeginPress(pointer, touch.Position);
        }
        // Touches that began before this event system was enabled are ignored.
        else if (pointer is { IsDown: true })
        {
            MovePointerAndUpdateHover(pointer, touch.Position);
            // A handler of another finger may have blocked the input earlier in this frame.
            if (touch.Phase == TouchPhase.Cancelled || Input.IsIgnored) CancelPointer(pointer);
            else
            {
                BeginOrContinueDrag(pointer);
                if (touch.Phase == TouchPhase.Ended) ReleasePointer(pointer);
            }
        }
    }

    PointerEvent? FindPointer(int id)
    {
        foreach (var pointer in pointers)
            if (pointer.Id == id) return pointer;
        return null;
    }

    void MovePointerAndUpdateHover(PointerEvent pointer, Vector2 position)
    {
        pointer.Delta = position - pointer.Position;
        pointer.Position = position;
        UpdateHover(pointer);
    }

    /// <summary>
    /// Sends enter and exit events for the widget under the pointer. Needed even if the pointer hasn't moved, because widgets may have
    /// moved below it.
    /// </summary>
    void UpdateHover(PointerEvent pointer) => SetHovered(pointer, HitTest(pointer.Position));

    static void SetHovered(PointerEvent pointer, SceneObject? over)
    {
        pointer.Over = over;
        var entered = pointer.Entered;
        if (entered.Count > 0 ? entered[0] == over && IsHierarchyIntact(entered) : over == null) return;
        for (var i = 0; i < entered.Count;)
        {
            var left = entered[i];
            if (left.IsAlive && over?.IsInBranchOf(left) == true)
            {
                i++;
                continue;
            }
            entered.RemoveAt(i);
            Handlers.CallHandlersIncludingInactive<IPointerExit>(left, pointer, static (part, p) => part.OnPointerExit(p));
        }
        var place = 0;
        for (var at = over; at != null; at = at.Parent)
        {
            if (entered.Contains(at)) continue;
            entered.Insert(place++, at);
            Handlers.CallHandlers<IPointerEnter>(at, pointer, static (part, p) => part.OnPointerEnter(p));
        }
    }

    /// <summary>Returns whether the entered objects still form one chain of parents, so that none has been moved to another parent or destroyed.</summary>
    static bool IsHierarchyIntact(List<SceneObject> entered)
    {
        for (var i = 0; i < entered.Count; i++)
            if (!entered[i].IsAlive || entered[i].Parent != (i + 1 < entered.Count ? entered[i + 1] : null)) return false;
        return true;
    }

    // Mouse movement and wheel while no button is pressed. The mouse uses the same pointer as finger 0.

    void HandleHoverAndWheel()
    {
        if (!Input.HasMouse && Input.Wheel == 0) return;
        var pointer = FindPointer(0);
        if (pointer == null) pointers.Add(pointer = new());
        if (!pointer.IsDown) MovePointerAndUpdateHover(pointer, Input.PointerPosition);
        if (Input.Wheel == 0) return;
        pointer.Scroll = Input.Wheel;
        Handlers.CallHandlers<IScroll>(Handlers.FindNearestObjectWithHandler<IScroll>(pointer.Over), pointer, static (part, p) => part.OnScroll(p));
        pointer.Scroll = 0;
    }

    // Press, drag and release

    /// <summary>Distance in logical units that a finger must move before a drag begins. Smaller movements are the trembling of a resting finger.</summary>
    const float DragThreshold = 10;

    void BeginPress(PointerEvent pointer, Vector2 position)
    {
        (pointer.Position, pointer.PressPosition, pointer.Delta) = (position, position, Vector2.Zero);
        (pointer.PressTime, pointer.DragThreshold, pointer.MayClick) = (Clock.UnscaledTime, DragThreshold, true);
        pointer.IsDown = pointer.IsHeld = true;
        (pointer.Dragged, pointer.IsDragging) = (null, false);
        UpdateHover(pointer);
        pointer.PressedOver = pointer.Over;
        pointer.Clickable = Handlers.FindNearestObjectWithHandler<IPointerClick>(pointer.Over);
        pointer.Pressed = Handlers.FindNearestObjectWithHandler<IPointerDown>(pointer.Over) ?? pointer.Clickable;

        if (Selected != null && Handlers.FindNearestObjectWithHandler<ISelected>(pointer.Over) != Selected) Select(null);
        Handlers.CallHandlers<IPointerDown>(pointer.Pressed, pointer, static (part, p) => part.OnPointerDown(p));
        Handlers.CallHandlers<IDragReady>(Handlers.FindNearestObjectWithHandler<IDrag>(pointer.PressedOver), pointer, static (part, p) => part.OnDragReady(p));
    }

    void BeginOrContinueDrag(PointerEvent pointer)
    {
        if (!pointer.IsDragging) BeginDrag(pointer);
        if (pointer.IsDragging && pointer.Delta != Vector2.Zero)
            Handlers.CallHandlers<IDrag>(pointer.Dragged, pointer, static (part, p) => part.OnDrag(p));
    }

    static void BeginDrag(PointerEvent pointer)
    {
        if (pointer.Delta == Vector2.Zero || (pointer.Position - pointer.PressPosition).Length() < pointer.DragThreshold) return;
        var dragged = Handlers.FindNearestObjectWithHandler<IDrag>(pointer.PressedOver);
        while (dragged != null && !AcceptsDrag(dragged, pointer)) dragged = Handlers.FindNearestObjectWithHandler<IDrag>(dragged.Parent);
        if (dragged == null) return;

        (pointer.Dragged, pointer.IsDragging) = (dragged, true);
        if (dragged != pointer.Pressed) pointer.MayClick = false;
        Handlers.CallHandlers<IDragBegin>(dragged, pointer, static (part, p) => part.OnDragBegin(p));
        // The pressed widget must not look pressed any longer while the list around it is dragged.
        if (dragged != pointer.Pressed) RaisePointerUp(pointer);
    }

    static bool AcceptsDrag(SceneObject dragged, PointerEvent pointer)
    {
        for (var i = 0; i < dragged.Components.Count; i++)
            if (dragged.Components[i] is IDragFilter filter && dragged.Components[i].IsEffectivelyEnabled && !filter.WantsDrag(pointer)) return false;
        return true;
    }

    void ReleasePointer(PointerEvent pointer)
    {
        RaisePointerUp(pointer);
        if (pointer.MayClick && pointer.Clickable is { IsAlive: true } clickable
            && Handlers.FindNearestObjectWithHandler<IPointerClick>(pointer.Over) == clickable)
            Handlers.CallHandlers<IPointerClick>(clickable, pointer, static (part, p) => part.OnPointerClick(p));
        if (pointer.IsDragging)
            Handlers.CallHandlers<IDrop>(Handlers.FindNearestObjectWithHandler<IDrop>(pointer.Over), pointer, static (part, p) => part.OnDrop(p));
        EndDragAndClearPress(pointer);
    }

    /// <summary>Ends a press without a click or a drop.</summary>
    static void CancelPointer(PointerEvent pointer)
    {
        if (pointer.IsDown)
        {
            pointer.MayClick = false;
            RaisePointerUp(pointer);
            EndDragAndClearPress(pointer);
        }
        SetHovered(pointer, null);
    }

    static void RaisePointerUp(PointerEvent pointer)
    {
        if (!pointer.IsHeld) return;
        pointer.IsHeld = false;
        Handlers.CallHandlersIncludingInactive<IPointerUp>(pointer.Pressed, pointer, static (part, p) => part.OnPointerUp(p));
    }

    static void EndDragAndClearPress(PointerEvent pointer)
    {
        if (pointer.IsDragging) Handlers.CallHandlersIncludingInactive<IDragEnd>(pointer.Dragged, pointer, static (part, p) => part.OnDragEnd(p));
        (pointer.IsDown, pointer.IsDragging, pointer.Pressed, pointer.Dragged) = (false, false, null, null);
        (pointer.Clickable, pointer.PressedOver) = (null, null);
        if (!Input.HasMouse || pointer.Id != 0) SetHovered(pointer, null);
    }

    // Selection: at most one object is selected, and it receives the keys.

    public SceneObject? Selected { get; private set; }

    public void Select(SceneObject? target)
    {
        if (target is { IsActive: false }) target = null;
        if (target == Selected) return;
        var before = Selected;
        Selected = target;
        if (before is { IsAlive: true }) NotifyDeselected(before);
        if (Selected == target) Handlers.CallHandlers<ISelected>(target, static part => part.OnSelected());

        // Notify hidden components as well. Otherwise they would still count as selected when they are shown again.
        static void NotifyDeselected(SceneObject left)
        {
            for (var i = 0; i < left.Components.Count; i++)
                if (left.Components[i] is IDeselected part && left.Components[i].IsCreated) SafeCall.Run(part.OnDeselected);
        }
    }

    void DeliverInputToSelected()
    {
        if (Selected is not { IsActive: true, IsAlive: true }) Select(null);
        if (Selected == null) return;
        // Before the keys, so that Enter also submits the letters that were typed in the same frame.
        Handlers.CallHandlers<IUpdateSelected>(Selected, static part => part.OnFrameWhileSelected());
        for (var i = 0; i < Input.KeyEvents.Count && Selected != null; i++)
            if (Input.KeyEvents[i] is { Change: not KeyChange.Released } down) HandleKey(down.Key, down.Change == KeyChange.Repeated, Selected);
    }

    void HandleKey(Key key, bool repeated, SceneObject selected)
    {
        if (key == Key.Enter)
        {
            // A held key is a single press: its repeats would buy something 30 times per second.
            if (!repeated && IsVisibleAndUncovered(selected)) Handlers.CallHandlers<ISubmit>(selected, static part => part.OnSubmit());
        }
        else if (key == Key.Left) SendMove(-Vector2.UnitX);
        else if (key == Key.Right) SendMove(Vector2.UnitX);
        else if (key == Key.Up) SendMove(Vector2.UnitY);
        else if (key == Key.Down) SendMove(-Vector2.UnitY);

        void SendMove(Vector2 direction) => Handlers.CallHandlers<IMove>(selected, part => part.OnMove(direction));
    }

    /// <summary>
    /// Returns whether the selected widget is visible and uncovered. Enter must not confirm a button that lies behind a pop-up or in a
    /// hidden window, since a finger couldn't press it either.
    /// </summary>
    bool IsVisibleAndUncovered(SceneObject selected) =>
        selected.RectTransform is { } area && HitTest(area.ToScreen((area.Min + area.Max) / 2)) is { } top && top.IsInBranchOf(selected);
}
