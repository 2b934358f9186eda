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
            TellSelectables();
        }
    }
    /// <summary>When off, presses pass through the branch.</summary>
    public bool BlocksTouches { get; set; } = true;

    protected override void OnEnabled() => TellSelectables();
    protected override void OnDisabled() => TellSelectables();

    void TellSelectables()
    {
        if (!IsCreated) return;
        foreach (var selectable in Object.GetAllBelow<Selectable>()) selectable.GroupChanged();
    }
}
