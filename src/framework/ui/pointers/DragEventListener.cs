namespace GameFramework;

/// <summary>Forwards the drag events of an element to callbacks. Suppresses the click at the end of a drag.</summary>
public sealed class DragEventListener : Component, IDragBegin, IDrag, IDragEnd, IDrop, IPointerClick
{
    public EventListener.PointerDataDelegate? onDrag, onBeginDrag, onEndDrag, onDrop, onClick;
    /// <summary>Any data that the caller wants to keep with the listener.</summary>
    public object? arg;
    bool isDragging;

    public static DragEventListener Get(SceneObject target, object? arg = null)
    {
        var listener = target.GetOrAdd<DragEventListener>();
        listener.arg = arg;
        return listener;
    }

    public void OnDragBegin(PointerEvent pointer)
    {
        // Set the flag before the callback runs: even if the callback throws, the click at the end of the drag must be suppressed.
        isDragging = true;
        onBeginDrag?.Invoke(pointer);
    }

    public void OnDrag(PointerEvent pointer) => onDrag?.Invoke(pointer);

    public void OnDragEnd(PointerEvent pointer)
    {
        isDragging = false;
        onEndDrag?.Invoke(pointer);
    }

    public void OnDrop(PointerEvent pointer)
    {
        isDragging = false;
        onDrop?.Invoke(pointer);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!isDragging) onClick?.Invoke(pointer);
    }
}
