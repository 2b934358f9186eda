namespace GameFramework;

/// <summary>
/// A window. <see cref="UIModule"/> makes, opens and closes it; the constructor says on which layer it lies
/// and how it comes and goes. The order of its life: constructor, and once the template is there
/// InitializeComponent, Initialize, SetVisible, InitializeSkin, Awake, Refresh, the opening animation,
/// OpenLater; then CloseBefore, the closing animation, Dispose.
/// </summary>
public abstract partial class BaseUI : UIObject
{
    protected object?[]? _args;

    public EUINode UINode { get; set; } = EUINode.UIWindow;
    public EUIAnim OpenAnim { get; set; }
    public EUIAnim CloseAnim { get; set; }
    /// <summary>Shows the loading overlay until the template is there.</summary>
    public bool EnableLoading { get; set; }
    /// <summary>For the games.</summary>
    public bool ShowTop { get; set; } = true;
    /// <summary>Runs when the window closes itself, just before.</summary>
    public Action? CloseAction { get; set; }
    /// <summary>The place among the open full windows, from 1.</summary>
    public int windowNum { get; private set; }

    protected static UIModule Module => GameFrameEntry.GetModule<UIModule>();

    /// <summary>The first opening argument of that type.</summary>
    public T? GetArg<T>() => _args == null ? default : _args.OfType<T>().FirstOrDefault();
    public T? GetArg<T>(int index) => index < _args?.Length && _args[index] is T value ? value : default;

    /// <summary>Shows what has changed.</summary>
    public virtual void Refresh() { }
    /// <summary>The window has fully come: the place to wire its buttons.</summary>
    protected virtual void OpenLater() { }
    protected virtual void CloseBefore() { }

    protected virtual void showLoading()
    {
        if (EnableLoading) Module.Loading?.SetVisible(true);
    }

    protected virtual void closeLoading()
    {
        if (EnableLoading) Module.Loading?.SetVisible(false);
    }

    public override void SetVisible(bool visible)
    {
        // What is still growing would come back.
        if (!visible && isOpening && isInstance) Tween.KillAllOf(gameObject, complete: true);
        base.SetVisible(visible);
        MsgDispatcher.SendMessage(GlobalEventType.GF_VisibleUI, this, visible);
    }

    /// <summary>Closes the window that is registered under this one's class.</summary>
    public virtual void CloseSelf()
    {
        CloseAction?.Invoke();
        Module.CloseForName(GetType().Name);
    }

    public override void Dispose()
    {
        base.Dispose();
        _args = null;
    }
}
