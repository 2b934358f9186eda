namespace Engine;

/// <summary>Draws a selectable widget and its children in grey while it isn't interactable.</summary>
public sealed class DisabledLook : SelectableLook
{
    static readonly Material grey = new("grey");

    readonly List<Graphic> greyed = [];

    /// <summary>Whether the widget is grey even while it is interactable, for example a video button that can only show that no video is ready.</summary>
    public bool IsAlwaysGrey
    {
        get;
        set
        {
            field = value;
            if (IsEffectivelyEnabled) OnStateChanged();
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        RestoreMaterials();
    }

    protected override void OnStateChanged()
    {
        var isGrey = IsAlwaysGrey || Watched is { IsInteractable: false };
        if (isGrey == greyed.Count > 0) return;
        if (!isGrey)
        {
            RestoreMaterials();
            return;
        }
        Object.GetAllInBranch(greyed, inactiveToo: true);
        // Keep graphics with a material of their own as they are: the grey material would replace it.
        greyed.RemoveAll(static graphic => graphic.Material != null);
        foreach (var graphic in greyed) graphic.Material = grey;
    }

    void RestoreMaterials()
    {
        foreach (var graphic in greyed)
            if (graphic.Material == grey) graphic.Material = null;
        greyed.Clear();
    }
}
