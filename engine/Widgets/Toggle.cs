namespace Engine;

/// <summary>A switch that a press turns; of a group's toggles, one is on.</summary>
public sealed class Toggle : Selectable, IPointerClick, ISubmit
{
    bool on;
    ToggleGroup? group;
    SceneObject? mark, page;

    public bool IsOn { get => on; set => Set(value, tells: true); }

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

    /// <summary>Shown while on.</summary>
    public SceneObject? Mark
    {
        get => mark;
        set
        {
            mark = value;
            mark?.SetActive(on);
        }
    }

    /// <summary>What a tab leads to, shown while on.</summary>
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

    /// <summary>Without <see cref="ValueChanged"/>, for windows that show what they already know.</summary>
    public void SetSilently(bool on) => Set(on, tells: false);

    protected override void OnCreated() => group?.Add(this);
    protected override void OnDestroyed() => group?.Remove(this);

    public void OnPointerClick(PointerEvent pointer) => Flip();
    public void OnSubmit() => Flip();

    void Flip()
    {
        if (IsEffectivelyEnabled && IsInteractable) IsOn = !on;
    }

    void Set(bool value, bool tells)
    {
        if (on == value || !value && group is { } others && !others.MayTurnOff(this)) return;
        on = value;
        mark?.SetActive(on);
        page?.SetActive(on);
        if (on) group?.TurnOthersOff(this, tells);
        OnStateChanged();
        if (tells) SafeCall.Run(ValueChanged, on);
    }
}
