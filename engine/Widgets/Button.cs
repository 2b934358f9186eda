namespace Engine;

public class Button : Selectable, IPointerClick, ISubmit
{
    /// <summary>Seconds without a press that end a series of quick presses. Players who press one button again and again press up to 0.9 s apart.</summary>
    const double QuickPressTime = 1;
    /// <summary>Seconds after which quick presses count again. A player who still continues wants this button, and would think that it is broken.</summary>
    const double LongestIgnoring = 3;

    readonly List<Action> listeners = [];
    double acceptsPressesFrom, acceptsQuickPressesFrom;

    public event Action Clicked
    {
        add => AddListener(value, value.Method);
        remove => listeners.Remove(value);
    }

    /// <summary>
    /// Adds a click listener. Pass as <paramref name="kind"/> the method of the callback that the listener wraps: by it, a reused list cell recognises a
    /// listener that it adds again.
    /// </summary>
    public void AddListener(Action listener, object kind)
    {
        listeners.Add(listener);
        RecyclingList.RegisterCellCleanup((this, kind), () => listeners.Remove(listener));
    }

    public void RemoveAllListeners() => listeners.Clear();

    /// <summary>Runs the click listeners, as a press by the player does. Does nothing while the button is disabled or not interactable.</summary>
    public void ClickIfInteractable()
    {
        if (!IsEffectivelyEnabled || !IsInteractable) return;
        foreach (var listener in listeners.ToArray()) SafeCall.Run(listener);
    }

    /// <summary>
    /// Ignores presses that begin within the next <paramref name="seconds"/>. Call this if the button appears where the player may have
    /// pressed another one twice.
    /// </summary>
    public void IgnorePresses(double seconds) => acceptsPressesFrom = acceptsQuickPressesFrom = Clock.UnscaledTime + seconds;

    /// <summary>
    /// Ignores presses until the player has paused for a second, but for at most three seconds. Call this if the button replaces another one that the player
    /// may be pressing again and again, and does something that he wouldn't want by accident, such as starting a video.
    /// </summary>
    public void IgnoreQuickPresses() =>
        (acceptsPressesFrom, acceptsQuickPressesFrom) = (Clock.UnscaledTime + QuickPressTime, Clock.UnscaledTime + LongestIgnoring);

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (Clock.UnscaledTime >= acceptsPressesFrom)
        {
            base.OnPointerDown(pointer);
            return;
        }
        pointer.MayClick = false;
        // A series of quick presses continues with this one.
        acceptsPressesFrom = Math.Clamp(Clock.UnscaledTime + QuickPressTime, acceptsPressesFrom, acceptsQuickPressesFrom);
    }

    public virtual void OnPointerClick(PointerEvent pointer) => ClickIfInteractable();
    public virtual void OnSubmit() => ClickIfInteractable();
}
