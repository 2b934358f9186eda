namespace Engine;

/// <summary>Turns the branch of a selectable grey while it doesn't react.</summary>
public sealed class DisabledLook : Component
{
    static readonly Material grey = new("grey");

    readonly List<Graphic> greyed = [];
    Selectable? watched;

    /// <summary>For a selectable that reacts, but not as one would wish.</summary>
    public bool IsGreyAnyway
    {
        get;
        set
        {
            field = value;
            if (IsEffectivelyEnabled) Follow();
        }
    }

    protected override void OnEnabled()
    {
        watched = Get<Selectable>();
        if (watched != null) watched.StateChanged += Follow;
        Follow();
    }

    protected override void OnDisabled()
    {
        if (watched != null) watched.StateChanged -= Follow;
        Clear();
    }

    void Follow()
    {
        var isGrey = IsGreyAnyway || watched is { IsInteractable: false };
        if (isGrey == greyed.Count > 0) return;
        if (!isGrey)
        {
            Clear();
            return;
        }
        Object.GetAllInDescendants(greyed, inactiveToo: true);
        // What has a material of its own knows its looks itself.
        greyed.RemoveAll(static graphic => graphic.Material != null);
        foreach (var graphic in greyed) graphic.Material = grey;
    }

    void Clear()
    {
        foreach (var graphic in greyed)
            if (graphic.Material == grey) graphic.Material = null;
        greyed.Clear();
    }
}
