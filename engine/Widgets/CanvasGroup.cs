namespace Engine;

/// <summary>Fades and disables a whole branch of widgets.</summary>
public sealed class CanvasGroup : Component
{
    bool interactable = true;

    public float Alpha { get; set; } = 1;
    /// <summary>When off, no selectable of the branch reacts.</summary>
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
    /// <summary>When off, presses pass through the branch.</summary>
    public bool BlocksTouches { get; set; } = true;

    protected override void OnEnabled() => NotifySelectables();
    protected override void OnDisabled() => NotifySelectables();

    void NotifySelectables()
    {
        if (!IsCreated) return;
        foreach (var selectable in Object.GetAllInDescendants<Selectable>()) selectable.OnGroupChanged();
    }
}
