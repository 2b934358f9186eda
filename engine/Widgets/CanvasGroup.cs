namespace Engine;

/// <summary>Fades or disables all widgets below its object at once.</summary>
public sealed class CanvasGroup : Component
{
    bool interactable = true;

    public float Alpha { get; set; } = 1;
    /// <summary>Whether buttons and other selectable widgets of the group react to input.</summary>
    public bool IsInteractable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            NotifySelectables();
        }
    }
    /// <summary>Whether the group's widgets receive presses. If false, presses reach the widgets behind the group.</summary>
    public bool BlocksTouches { get; set; } = true;

    protected override void OnEnabled() => NotifySelectables();
    protected override void OnDisabled() => NotifySelectables();

    void NotifySelectables()
    {
        if (!IsCreated) return;
        foreach (var selectable in Object.GetAllInBranch<Selectable>()) selectable.OnGroupChanged();
    }
}
