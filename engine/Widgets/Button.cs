namespace Engine;

public class Button : Selectable, IPointerClick, ISubmit
{
    readonly List<Action> listeners = [];

    public event Action Clicked
    {
        add
        {
            listeners.Add(value);
            RecyclingList.Given((this, value.Method), () => listeners.Remove(value));
        }
        remove => listeners.Remove(value);
    }

    public void RemoveAllListeners() => listeners.Clear();

    /// <summary>Does what a click does; nothing while it isn't interactable.</summary>
    public void Click()
    {
        if (!IsLive || !IsInteractable) return;
        foreach (var listener in listeners.ToArray()) Guard.Run(listener);
    }

    public virtual void OnPointerClick(PointerEvent pointer) => Click();
    public virtual void OnSubmit() => Click();
}
