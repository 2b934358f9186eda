namespace GameFramework;

/// <summary>An element with a red dot that shows while one of its kinds has something new.</summary>
[KnownOutside("For games that show red dots.")]
public abstract class RedDotItemBase : Component
{
    protected internal int[]? redDotTypes;

    public bool IsShown { get; private set; }

    /// <summary>Sets <see cref="redDotTypes"/>.</summary>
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
