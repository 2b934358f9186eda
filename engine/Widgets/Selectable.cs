namespace Engine;

/// <summary>
/// Base of everything that reacts to presses. It knows its state; how the state looks is the business of
/// the components beside it, such as <see cref="PressLook"/>.
/// </summary>
public abstract class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, ISelected, IDeselected
{
    bool interactable = true;

    /// <summary>Reacts to presses: switched on itself, as are all groups above it.</summary>
    public bool IsInteractable
    {
        get => interactable && IsGroupInteractable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            OnStateChanged();
        }
    }

    /// <summary>Its own switch, whatever the groups above say.</summary>
    internal bool IsSelfInteractable => interactable;

    bool IsGroupInteractable
    {
        get
        {
            for (var at = Object; at != null; at = at.Parent)
                if (at.Get<CanvasGroup>() is { IsEffectivelyEnabled: true, IsInteractable: false }) return false;
            return true;
        }
    }

    public bool IsPressed { get; private set; }
    public bool IsPointerOver { get; private set; }
    public bool IsSelected { get; private set; }

    /// <summary>Any part of the state changed.</summary>
    public event Action? StateChanged;
    protected virtual void OnStateChanged() => SafeCall.Run(StateChanged);
    internal void OnGroupChanged() => OnStateChanged();

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (!IsInteractable) return;
        IsPressed = true;
        EventSystem.Current?.Select(Object);
        OnStateChanged();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (!IsPressed) return;
        IsPressed = false;
        OnStateChanged();
    }

    public virtual void OnPointerEnter(PointerEvent pointer) { IsPointerOver = true; OnStateChanged(); }
    public virtual void OnPointerExit(PointerEvent pointer) { IsPointerOver = false; OnStateChanged(); }
    public virtual void OnSelected() { IsSelected = true; OnStateChanged(); }
    public virtual void OnDeselected() { IsSelected = false; OnStateChanged(); }
}
