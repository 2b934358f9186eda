namespace Engine;

/// <summary>A switch that changes between on and off when pressed. Within a <see cref="ToggleGroup"/> only one toggle is on, as in a row of tabs.</summary>
public sealed class Toggle : Selectable, IPointerClick, ISubmit
{
    bool on;
    ToggleGroup? group;
    SceneObject? mark, page;

    public bool IsOn { get => on; set => SwitchIfAllowed(value, raisesEvent: true); }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            if (group == value) return;
            group?.Remove(this);
            group = value;
            if (IsCreated) group?.Add(this);
        }
    }

    /// <summary>An object that is active only while the toggle is on, such as a tick.</summary>
    public SceneObject? Mark
    {
        get => mark;
        set
        {
            mark = value;
            mark?.SetActive(on);
        }
    }

    /// <summary>The page that belongs to a tab. It is active only while the toggle is on.</summary>
    public SceneObject? Page
    {
        get => page;
        set
        {
            page = value;
            page?.SetActive(on);
        }
    }

    public event Action<bool>? ValueChanged;

    /// <summary>Switches the toggle without raising <see cref="ValueChanged"/>, so that a window can show a stored setting without applying it again.</summary>
    public void SetSilently(bool on) => SwitchIfAllowed(on, raisesEvent: false);

    protected override void OnCreated() => group?.Add(this);
    protected override void OnDestroyed() => group?.Remove(this);

    public void OnPointerClick(PointerEvent pointer) => ToggleIfInteractable();
    public void OnSubmit() => ToggleIfInteractable();

    void ToggleIfInteractable()
    {
        if (IsEffectivelyEnabled && IsInteractable) IsOn = !on;
    }

    void SwitchIfAllowed(bool value, bool raisesEvent)
    {
        if (on == value || !value && group is { } others && !others.CanTurnOff(this)) return;
        on = value;
        mark?.SetActive(on);
        page?.SetActive(on);
        if (on) group?.TurnOthersOff(this, raisesEvent);
        OnStateChanged();
        if (raisesEvent) SafeCall.Run(ValueChanged, on);
    }
}
