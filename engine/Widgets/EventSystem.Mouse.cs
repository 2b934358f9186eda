/*
 * Keeps pointer 0 over whatever lies under the mouse while it isn't pressed, and lends it the
 * wheel value only for the length of one scroll call.
 */
using System.Numerics;

namespace Engine;

// The mouse while nothing is pressed. It is finger 0.
public sealed partial class EventSystem
{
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
}
