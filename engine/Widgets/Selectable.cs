namespace Engine;

/// <summary>
/// Base class of all widgets that react to presses. It only stores their state. Components on the same object, such as <see
/// cref="PressLook"/>, show it.
/// </summary>
public abstract class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, ISelected, IDeselected
{
    bool interactable = true;

    /// <summary>Whether the widget reacts to presses. False if a canvas group above it isn't interactable.</summary>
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

    /// <summary>Whether the widget itself is set to interactable, regardless of the canvas groups above it.</summary>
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

    /// <summary>Raised when the widget is pressed, released, selected, enabled or otherwise changes its state.</summary>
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
