using System.Numerics;

namespace GameFramework;

/// <summary>One callback for each thing that a pointer or the selection may do to an element. A new one takes the place of the old.</summary>
public sealed class EventListener : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, ISelected, IUpdateSelected, IMove
{
    public delegate void PointerDataDelegate(PointerEvent pointer);
    public delegate void BaseDataDelegate(EventSystem events);
    public delegate void AxisDataDelegate(Vector2 direction);

    public PointerDataDelegate? onClick, onDown, onEnter, onExit, onUp;
    public BaseDataDelegate? onSelect, onUpdateSelect;
    public AxisDataDelegate? onMove;

    /// <summary>The listener of the object, which gets one when it has none.</summary>
    public static EventListener Get(SceneObject target) => target.GetOrAdd<EventListener>();
    public static EventListener Get(Component target) => Get(target.Object);

    public void OnPointerEnter(PointerEvent pointer) => onEnter?.Invoke(pointer);
    public void OnPointerExit(PointerEvent pointer) => onExit?.Invoke(pointer);
    public void OnPointerDown(PointerEvent pointer) => onDown?.Invoke(pointer);
    public void OnPointerUp(PointerEvent pointer) => onUp?.Invoke(pointer);
    public void OnPointerClick(PointerEvent pointer) => onClick?.Invoke(pointer);
    public void OnSelected() => onSelect?.Invoke(EventSystem.Current!);
    public void OnUpdateSelected() => onUpdateSelect?.Invoke(EventSystem.Current!);
    public void OnMove(Vector2 direction) => onMove?.Invoke(direction);
}
