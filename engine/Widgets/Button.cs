namespace Engine;

public class Button : Selectable, IPointerClick, ISubmit
{
    readonly List<Action> listeners = [];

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

    public virtual void OnPointerClick(PointerEvent pointer) => ClickIfInteractable();
    public virtual void OnSubmit() => ClickIfInteractable();
}
