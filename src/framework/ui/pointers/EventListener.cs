using System.Numerics;

namespace GameFramework;

/// <summary>Forwards the pointer and selection events of an element to callbacks. Each event has one callback: setting another one replaces it.</summary>
public sealed class EventListener : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, ISelected, IUpdateSelected, IMove
{
    public delegate void PointerDataDelegate(PointerEvent pointer);
    public delegate void BaseDataDelegate(EventSystem events);
    public delegate void AxisDataDelegate(Vector2 direction);

    public PointerDataDelegate? onClick, onDown, onEnter, onExit, onUp;
    public BaseDataDelegate? onSelect, onUpdateSelect;
    public AxisDataDelegate? onMove;

    /// <summary>Returns the event listener of an object, and adds one if necessary.</summary>
    public static EventListener Get(SceneObject target) => target.GetOrAdd<EventListener>();
    public static EventListener Get(Component target) => Get(target.Object);

    public void OnPointerEnter(PointerEvent pointer) => onEnter?.Invoke(pointer);
    public void OnPointerExit(PointerEvent pointer) => onExit?.Invoke(pointer);
    public void OnPointerDown(PointerEvent pointer) => onDown?.Invoke(pointer);
    public void OnPointerUp(PointerEvent pointer) => onUp?.Invoke(pointer);
    public void OnPointerClick(PointerEvent pointer) => onClick?.Invoke(pointer);
    public void OnSelected() => onSelect?.Invoke(EventSystem.Current!);
    public void OnFrameWhileSelected() => onUpdateSelect?.Invoke(EventSystem.Current!);
    public void OnMove(Vector2 direction) => onMove?.Invoke(direction);
}
