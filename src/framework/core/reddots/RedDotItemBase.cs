namespace GameFramework;

/// <summary>A UI element with a red dot, which is visible while at least one of the element's red-dot types has something new.</summary>
[KnownOutside("For games that show red dots.")]
public abstract class RedDotItemBase : Component
{
    protected internal int[]? redDotTypes;

    public bool IsShown { get; private set; }

    /// <summary>Must set <see cref="redDotTypes"/>, the types of news for which the element shows its dot.</summary>
    protected abstract void SaveRedDotTyoes();
    protected abstract void RefreshRedDot(bool show);

    protected override void OnCreated()
    {
        SaveRedDotTyoes();
        GameFrameEntry.GetModule<RedDotModule>().RegisterItem(redDotTypes, this);
    }

    protected override void OnStart() => CheckRedDot();

    public void CheckRedDot() => SetRedDotState(GameFrameEntry.GetModule<RedDotModule>().AnyTypeShows(redDotTypes), true);

    public void SetRedDotState(bool show, bool force)
    {
        if (!force && show == IsShown) return;
        RefreshRedDot(show);
        IsShown = show;
    }

    protected override void OnDestroyed() => GameFrameEntry.HaveModule<RedDotModule>()?.UnregisterItem(this);
}
