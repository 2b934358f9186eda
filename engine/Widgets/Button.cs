namespace Engine;

public class Button : Selectable, IPointerClick, ISubmit
{
    /// <summary>Default of <see cref="IgnorePresses"/>, in seconds. Players who press one button again and again press up to 0.9 s apart.</summary>
    const double QuickPressTime = 1;

    readonly List<Action> listeners = [];
    double acceptsPressesFrom;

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
    /// Ignores presses that begin within the next <paramref name="seconds"/>. Call this if the button appears where the player may still
    /// be pressing another one quickly.
    /// </summary>
    public void IgnorePresses(double seconds = QuickPressTime) => acceptsPressesFrom = Clock.UnscaledTime + seconds;

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (Clock.UnscaledTime < acceptsPressesFrom) pointer.MayClick = false;
        else base.OnPointerDown(pointer);
    }

    public virtual void OnPointerClick(PointerEvent pointer) => ClickIfInteractable();
    public virtual void OnSubmit() => ClickIfInteractable();
}
