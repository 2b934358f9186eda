namespace Engine;

public class Button : Selectable, IPointerClick, ISubmit
{
    readonly List<Action> listeners = [];

    public event Action Clicked
    {
        add => Listen(value, value.Method);
        remove => listeners.Remove(value);
    }

    /// <summary>For a listener that only wraps another one, which says what kind it is.</summary>
    public void Listen(Action listener, object kind)
    {
        listeners.Add(listener);
        RecyclingList.RegisterCleanup((this, kind), () => listeners.Remove(listener));
    }

    public void RemoveAllListeners() => listeners.Clear();

    /// <summary>Does what a click does; nothing while it isn't interactable.</summary>
    public void Click()
    {
        if (!IsEffectivelyEnabled || !IsInteractable) return;
        foreach (var listener in listeners.ToArray()) SafeCall.Run(listener);
    }

    public virtual void OnPointerClick(PointerEvent pointer) => Click();
    public virtual void OnSubmit() => Click();
}
