using System.Numerics;

namespace Engine;

/// <summary>Delivers presses to widgets. Without a live one, nothing below the screen is touched.</summary>
public sealed partial class EventSystem : Component
{
    static readonly List<EventSystem> live = [];

    readonly List<PointerEvent> pointers = [];
    readonly List<Hit> hits = [];

    /// <summary>The live one that came last.</summary>
    public static EventSystem? Current => live.Count > 0 ? live[^1] : null;

    protected override void OnEnabled()
    {
        Current?.LetGo();
        live.Add(this);
    }

    protected override void OnDisabled()
    {
        live.Remove(this);
        LetGo();
    }

    /// <summary>No release will come any more for what is pressed.</summary>
    void LetGo()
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
        for (var i = 0; i < Input.Touches.Count && IsLive; i++) Follow(Input.Touches[i]);
        if (!IsLive) return;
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
            if (touch.Phase == TouchPhase.Cancelled) Cancel(pointer);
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
        LookUnder(pointer);
    }

    /// <summary>Tells the elements that the pointer left or came; they may have moved under it, too.</summary>
    void LookUnder(PointerEvent pointer) => Enter(pointer, HitTest(pointer.Position));

    static void Enter(PointerEvent pointer, SceneObject? over)
    {
        pointer.Over = over;
        var entered = pointer.Entered;
        if (entered.Count > 0 ? entered[0] == over && IsChain(entered) : over == null) return;
        for (var i = 0; i < entered.Count;)
        {
            var left = entered[i];
            if (left.IsAlive && IsWithin(over, left))
            {
                i++;
                continue;
            }
            entered.RemoveAt(i);
            Handlers.CallHiddenToo<IPointerExit>(left, pointer, static (part, p) => part.OnPointerExit(p));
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
    static bool IsChain(List<SceneObject> entered)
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
}
