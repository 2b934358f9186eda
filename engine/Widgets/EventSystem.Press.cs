/*
 * Carries one pointer from press through drag to release or cancel. Press stores the targets found
 * under the pointer, and the later steps work from those. IsDown lasts until End, while LetGo
 * clears IsHeld, which can happen earlier when a drag takes over.
 */
using System.Numerics;

namespace Engine;

// From the press to the release.
public sealed partial class EventSystem
{
    /// <summary>Fingers tremble: a shorter way is no drag.</summary>
    const float DragWay = 10;

    void Press(PointerEvent pointer, Vector2 position)
    {
        (pointer.Position, pointer.PressPosition, pointer.Delta) = (position, position, Vector2.Zero);
        (pointer.PressTime, pointer.DragWay, pointer.MayClick) = (Clock.UnscaledTime, DragWay, true);
        pointer.IsDown = pointer.IsHeld = true;
        (pointer.Dragged, pointer.IsDragging) = (null, false);
        LookUnder(pointer);
        pointer.PressedOver = pointer.Over;
        pointer.Clickable = Handlers.Find<IPointerClick>(pointer.Over);
        pointer.Pressed = Handlers.Find<IPointerDown>(pointer.Over) ?? pointer.Clickable;

        // Deselects before OnPointerDown runs, so a selection made by that handler isn't undone
        // here.
        if (Selected != null && Handlers.Find<ISelected>(pointer.Over) != Selected) Select(null);
        Handlers.Call<IPointerDown>(pointer.Pressed, pointer, static (part, p) => part.OnPointerDown(p));
        Handlers.Call<IDragReady>(Handlers.Find<IDrag>(pointer.PressedOver), pointer, static (part, p) => part.OnDragReady(p));
    }

    void Drag(PointerEvent pointer)
    {
        // A drag that begins here also gets its first OnDrag in the same call, with the same
        // Delta.
        if (!pointer.IsDragging) BeginDrag(pointer);
        if (pointer.IsDragging && pointer.Delta != Vector2.Zero)
            Handlers.Call<IDrag>(pointer.Dragged, pointer, static (part, p) => part.OnDrag(p));
    }

    static void BeginDrag(PointerEvent pointer)
    {
        // Measured straight from the press point: with a way of 10, an offset of (6, 8) starts a
        // drag, (6, 7) doesn't.
        if (pointer.Delta == Vector2.Zero || (pointer.Position - pointer.PressPosition).Length() < pointer.DragWay) return;
        // Starts where the press landed, not at what is under the pointer now, and climbs past
        // objects whose filter declines.
        var dragged = Handlers.Find<IDrag>(pointer.PressedOver);
        while (dragged != null && !IsWanted(dragged, pointer)) dragged = Handlers.Find<IDrag>(dragged.Parent);
        if (dragged == null) return;

        (pointer.Dragged, pointer.IsDragging) = (dragged, true);
        if (dragged != pointer.Pressed) pointer.MayClick = false;
        Handlers.Call<IDragBegin>(dragged, pointer, static (part, p) => part.OnDragBegin(p));
        // What lies on a moving list must not stay pressed.
        if (dragged != pointer.Pressed) LetGo(pointer);
    }

    /// <summary>
    /// One live filter that declines is enough; an object without filters accepts.
    /// </summary>
    static bool IsWanted(SceneObject dragged, PointerEvent pointer)
    {
        for (var i = 0; i < dragged.Components.Count; i++)
            if (dragged.Components[i] is IDragFilter filter && dragged.Components[i].IsLive && !filter.WantsDrag(pointer)) return false;
        return true;
    }

    void Release(PointerEvent pointer)
    {
        LetGo(pointer);
        // The pointer must end over the clickable it pressed.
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
            // Cleared first, so OnPointerUp can already read that no click follows.
            pointer.MayClick = false;
            LetGo(pointer);
            End(pointer);
        }
        Enter(pointer, null);
    }

    static void LetGo(PointerEvent pointer)
    {
        // Release calls this again after a drag has let go; the flag keeps OnPointerUp from
        // running twice.
        if (!pointer.IsHeld) return;
        pointer.IsHeld = false;
        Handlers.CallHiddenToo<IPointerUp>(pointer.Pressed, pointer, static (part, p) => part.OnPointerUp(p));
    }

    static void End(PointerEvent pointer)
    {
        // Called before the fields are cleared, so the handler can still read Dragged.
        if (pointer.IsDragging) Handlers.CallHiddenToo<IDragEnd>(pointer.Dragged, pointer, static (part, p) => part.OnDragEnd(p));
        (pointer.IsDown, pointer.IsDragging, pointer.Pressed, pointer.Dragged) = (false, false, null, null);
        (pointer.Clickable, pointer.PressedOver) = (null, null);
        // The mouse goes on hovering after a release, but a lifted finger is over nothing.
        if (!Input.HasMouse || pointer.Id != 0) Enter(pointer, null);
    }
}
