using System.Collections;

namespace GameFramework;

/// <summary>
/// A window. <see cref="UIModule"/> makes, opens and closes it; the constructor says on which layer it lies
/// and how it comes and goes. The order of its life: constructor, and once the template is there
/// InitializeComponent, Initialize, SetVisible, InitializeSkin, Awake, Refresh, the opening animation,
/// OpenLater; then CloseBefore, the closing animation, Dispose.
/// </summary>
public abstract class BaseUI : UIObject
{
    protected object?[]? _args;

    public EUINode UINode { get; set; } = EUINode.UIWindow;
    public EUIAnim OpenAnim { get; set; }
    public EUIAnim CloseAnim { get; set; }
    /// <summary>Shows the loading overlay until the template is there.</summary>
    public bool EnableLoading { get; set; }
    /// <summary>For the games.</summary>
    [KnownOutside] public bool ShowTop { get; set; } = true;
    /// <summary>Runs when the window closes itself, just before.</summary>
    public Action? CloseAction { get; set; }
    /// <summary>The place among the open full windows, from 1.</summary>
    public int windowNum { get; private set; }

    /// <summary>It has fully come, its buttons are wired, and it isn't going yet.</summary>
    public bool IsReady { get; private set; }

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
        if (!visible && isOpening && isInstance) Tween.KillAll(gameObject, complete: true);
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

    // How it comes and goes.

    const string Layer = "UIWindow";

    [KnownOutside] protected ResourcesInfo? resourcesInfo;
    AssetHandle? assetHandle;
    Routine? animation;
    bool isOpening, isClosing, isLoading, holdsTemplate;

    protected virtual IEnumerator OpenAnimCustomize() { yield break; }
    protected virtual IEnumerator CloseAnimCustomize() { yield break; }

    internal void BeginOpen(object?[] args)
    {
        _args = args;
        (isLoading, holdsTemplate) = (true, true);
        showLoading();
        assetHandle = Module.LoadUI(UIPath, UINode.ToString(), OnLoaded);
    }

    void OnLoaded(SceneObject? copy, ResourcesInfo? resources)
    {
        isLoading = false;
        if (isClosing || copy == null)
        {
            copy?.Destroy();
            ReleaseTemplate();
            closeLoading();
            // Whoever waits for the window goes on, and the next call tries again.
            if (!isClosing) Module.CloseWindow(this);
            return;
        }
        resourcesInfo = resources;
        initGameObject(copy);
        SetupWindowCanvas();
        closeLoading();
        Try(Refresh);
        if (!isClosing) UpdateManager.Instance.StartRoutine(Open());
    }

    void ReleaseTemplate()
    {
        if (holdsTemplate) Module.ReleaseTemplate(UIPath, assetHandle);
        holdsTemplate = false;
    }

    /// <summary>Full windows lie one above the other, with room between for what belongs to them.</summary>
    void SetupWindowCanvas()
    {
        if (UINode != EUINode.UIWindow) return;
        var canvas = gameObject.GetOrAdd<Canvas>();
        windowNum = Module.GetWindowNum() + 1;
        canvas.OverridesSorting = true;
        canvas.SortingOrder = Module.UIWindowCanvasSortingOrderBy300 ? (windowNum - 1) * 200 + 100 : (windowNum - 1) * 3 + 10;
        canvas.SortingLayer = Layer;
        gameObject.GetOrAdd<HitTester>();
    }

    IEnumerator Open()
    {
        isOpening = true;
        Animate(OpenAnim, OpenAnimCustomize);
        if (!animation!.IsDone) yield return animation;
        isOpening = false;
        if (!isClosing) SetUp(OpenLater);
        if (HasFailed && !isClosing) CloseBroken();
        IsReady = !isClosing;
        if (!isClosing) MsgDispatcher.SendMessage(GlobalEventType.OpenUI, this);
    }

    /// <summary>Its buttons may do nothing, and it would lie over the game for good.</summary>
    void CloseBroken()
    {
        Try(CloseSelf);
        Module.CloseWindow(this);
    }

    /// <summary>In a routine of its own: one that fails ends, and the window goes on.</summary>
    void Animate(EUIAnim kind, Func<IEnumerator> own)
    {
        animation = UpdateManager.Instance.StartRoutine(Steps());

        IEnumerator Steps() { yield return kind == EUIAnim.Customize ? own() : Module.UIAnim(gameObject, kind); }
    }

    internal void BeginClose()
    {
        (isClosing, IsReady) = (true, false);
        animation?.Stop();
        StopListening();
        UpdateManager.Instance.StartRoutine(Close());
    }

    /// <summary>A second press on a button of a window that is going must not count.</summary>
    void StopListening()
    {
        if (!isInstance) return;
        foreach (var part in gameObject.GetAllInDescendants<IPointerClick>()) ((Component)part).Enabled = false;
    }

    IEnumerator Close()
    {
        if (isInstance) Try(CloseBefore);
        Animate(CloseAnim, CloseAnimCustomize);
        // While time stands still the animation would never end, and the window would cover whatever lets time go on.
        if (!animation!.IsDone) yield return Wait.Until(() => animation.IsDone || Clock.TimeScale == 0);
        animation.Stop();
        m_isDispose = true;
        yield return Wait.EndOfFrame();
        Try(() => SetVisible(false));
        gameObject?.Destroy();
        Try(Dispose);
        yield return Wait.EndOfFrame();
        // A template that still comes is let go when it does.
        if (!isLoading) ReleaseTemplate();
        MsgDispatcher.SendMessage(GlobalEventType.CloseUI, this);
    }

    /// <summary>Without animation, messages and release: the game ends.</summary>
    internal void CloseNow()
    {
        (isClosing, IsReady) = (true, false);
        animation?.Stop();
        if (isInstance) Try(CloseBefore);
        m_isDispose = true;
        gameObject?.Destroy();
        Try(Dispose);
    }

    /// <summary>Until the window is bound, or will never be.</summary>
    public virtual async Task Await()
    {
        while (!HasArrived()) await Wait.Frame();
    }

    public virtual IEnumerator AwaitIEnumerator()
    {
        while (!HasArrived()) yield return null;
    }

    bool HasArrived()
    {
        if (gameObject is not { IsAlive: true }) return m_isDispose;
        MsgDispatcher.SendMessage(GlobalEventType.GF_LoadUIOver, this);
        return true;
    }
}
