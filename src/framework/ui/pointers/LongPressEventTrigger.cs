namespace GameFramework;

/// <summary>Raises an event when an element is pressed for long enough. Measures game time, so nothing is raised while the game is paused.</summary>
[KnownOutside("For templates of other games.")]
public class LongPressEventTrigger : Component, IPointerDown, IPointerUp, IPointerExit
{
    /// <summary>Minimum duration of a long press, in seconds.</summary>
    public float durationThreshold = 0.7f;
    /// <summary>Distance in pixels. A release ends the press only if the pointer has moved farther than this in the same frame.</summary>
    public float moveDisCancel = 10;
    public event Action? onLongPress;

    private protected bool isPointerDown, longPressTriggered;
    double timePressStarted;

    public void OnPointerDown(PointerEvent pointer) => (timePressStarted, isPointerDown, longPressTriggered) = (Clock.Time, true, false);

    protected override void OnFrame()
    {
        if (!isPointerDown || longPressTriggered || (float)(Clock.Time - timePressStarted) <= durationThreshold) return;
        longPressTriggered = true;
        onLongPress?.Invoke();
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (pointer.Delta.Length() > moveDisCancel) isPointerDown = false;
    }

    public void OnPointerExit(PointerEvent pointer) => isPointerDown = false;
}

/// <summary>Raises an event for a long press, and another one for a click that ended before it became a long press.</summary>
[KnownOutside("For templates of other games.")]
public sealed class LongPressOrClickEventTrigger : LongPressEventTrigger, IPointerClick
{
    public event Action? onClick;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (longPressTriggered) return;
        onClick?.Invoke();
        isPointerDown = false;
    }
}
