namespace GameFramework;

/// <summary>Tells of a press that lasts. Game time counts: in a paused game nothing lasts.</summary>
public class LongPressEventTrigger : Component, IPointerDown, IPointerUp, IPointerExit
{
    /// <summary>Seconds that a press must exceed.</summary>
    public float durationThreshold = 0.7f;
    /// <summary>Only a release in a movement longer than this ends the press; a still one lets it go on.</summary>
    public float moveDisCancel = 10;
    [KnownOutside] public event Action? onLongPress;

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

/// <summary>The same, and tells of a click where the press ended before it lasted.</summary>
public sealed class LongPressOrClickEventTrigger : LongPressEventTrigger, IPointerClick
{
    [KnownOutside] public event Action? onClick;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (longPressTriggered) return;
        onClick?.Invoke();
        isPointerDown = false;
    }
}
