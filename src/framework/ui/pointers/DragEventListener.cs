namespace GameFramework;

/// <summary>Callbacks for drags of an element. The click that ends a drag is swallowed.</summary>
public sealed class DragEventListener : Component, IDragBegin, IDrag, IDragEnd, IDrop, IPointerClick
{
    public EventListener.PointerDataDelegate? onDrag, onBeginDrag, onEndDrag, onDrop, onClick;
    /// <summary>The caller's own.</summary>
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
        // Set first: whatever the callback does, the click must not pass.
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
