using System.Numerics;

namespace Engine;

/// <summary>One finger (or the mouse) on its way over the widgets. The same object from press to release.</summary>
public sealed class PointerEvent
{
    public int Id { get; internal set; }
    /// <summary>Logical screen units, as everything here.</summary>
    public Vector2 Position { get; internal set; }
    /// <summary>The way since the last report.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public double PressTime { get; internal set; }
    public float Scroll { get; internal set; }
    /// <summary>What is under the pointer now.</summary>
    public SceneObject? Over { get; internal set; }
    /// <summary>Who took the press.</summary>
    public SceneObject? Pressed { get; internal set; }
    /// <summary>Who is being dragged.</summary>
    public SceneObject? Dragged { get; internal set; }
    public bool IsDragging { get; internal set; }
    /// <summary>Cleared by a drag handler that takes the press away from its child: no click follows.</summary>
    public bool MayClick { get; set; }
}

// A press goes to the nearest ancestor of the topmost element that wants it; enter and exit go to all
// ancestors. On release the order is: up, click, drop, end of drag.
public interface IPointerEnter { void OnPointerEnter(PointerEvent pointer); }
public interface IPointerExit { void OnPointerExit(PointerEvent pointer); }
public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }
public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }
public interface IDragBegin { void OnDragBegin(PointerEvent pointer); }
public interface IDrag { void OnDrag(PointerEvent pointer); }
public interface IDragEnd { void OnDragEnd(PointerEvent pointer); }
public interface IDrop { void OnDrop(PointerEvent pointer); }
public interface IScroll { void OnScroll(PointerEvent pointer); }

// The selected element; it is told every frame, and of the keys that move, confirm and cancel.
public interface ISelected { void OnSelected(); }
public interface IDeselected { void OnDeselected(); }
public interface IUpdateSelected { void OnUpdateSelected(); }
public interface IMove { void OnMove(Vector2 direction); }
public interface ISubmit { void OnSubmit(); }

public readonly record struct Hit(SceneObject Object, Canvas Canvas);

/// <summary>Delivers presses to widgets. Without a live one, nothing below the screen is touched.</summary>
public sealed partial class EventSystem : Component
{
    public static EventSystem? Current => null;

    public SceneObject? Selected { get; private set; }
    public void Select(SceneObject? target) => throw new NotImplementedException();

    /// <summary>All elements under a screen point, topmost first; of one canvas when given.</summary>
    public void HitTest(Vector2 screenPoint, List<Hit> hits, Canvas? only = null) => throw new NotImplementedException();

    /// <summary>The loop calls it once a frame, before OnFrame.</summary>
    internal void Deliver() => throw new NotImplementedException();
}
