using System.Collections;

namespace GameFramework;

/// <summary>
/// Base class of windows. <see cref="UIModule"/> creates, opens and closes them. The constructor sets the window's layer and
/// animations. Order of the calls: the constructor; after the template is loaded InitializeComponent, Initialize, SetVisible,
/// InitializeSkin, Awake, Refresh, the opening animation, OpenLater; and finally CloseBefore, the closing animation, Dispose.
/// </summary>
public abstract class BaseUI : UIObject
{
    protected object?[]? _args;

    public EUINode UINode { get; set; } = EUINode.UIWindow;
    public EUIAnim OpenAnim { get; set; }
    public EUIAnim CloseAnim { get; set; }
    /// <summary>Whether the loading overlay is shown until the template is loaded.</summary>
    public bool EnableLoading { get; set; }
    /// <summary>A flag for the games' own use. The framework doesn't read it.</summary>
    [KnownOutside] public bool ShowTop { get; set; } = true;
    /// <summary>Called by <see cref="CloseSelf"/> just before the window closes.</summary>
    public Action? CloseAction { get; set; }
    /// <summary>Position of the window among the open windows on the layer UIWindow, starting from 1.</summary>
    public int windowNum { get; private set; }

    enum Phase { Loading, Opening, Open, Closing }

    Phase phase;

    /// <summary>Whether the window has opened completely, its buttons work, and it isn't closing yet.</summary>
    public bool IsReady => phase == Phase.Open;

    protected static UIModule Module => GameFrameEntry.GetModule<UIModule>();

    /// <summary>Returns the first argument of type <typeparamref name="T"/> with which the window was opened, or the default value if there is none.</summary>
    public T? GetArg<T>() => _args == null ? default : _args.OfType<T>().FirstOrDefault();
    public T? GetArg<T>(int index) => index < _args?.Length && _args[index] is T value ? value : default;

    /// <summary>Updates the window after its data has changed.</summary>
    public virtual void Refresh() { }
    /// <summary>Called when the window has opened completely. Buttons that get their listeners here ignore presses during the animation.</summary>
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
        // Complete the opening animation first. Hidden windows have a scale of 0, which the animation would overwrite.
        if (!visible && phase == Phase.Opening) Tween.KillAllOf(gameObject, complete: true);
        base.SetVisible(visible);
        MsgDispatcher.SendMessage(GlobalEventType.GF_VisibleUI, this, visible);
    }

    /// <summary>Closes the window that is registered under this one's class.</summary>
    public virtual void CloseSelf()
    {
        CloseAction?.Invoke();
        Module.CloseForName(GetType().Name);
    }

    /// <summary>Starts a routine that stops when the window's object is destroyed. Can be called as soon as the window is bound.</summary>
    protected Routine StartWindowRoutine(IEnumerator steps) => Routine.Start(steps, gameObject);

    public override void Dispose()
    {
        base.Dispose();
        _args = null;
    }

    // Opening and closing

    const string Layer = "UIWindow";

    [KnownOutside] protected ResourcesInfo? resourcesInfo;
    AssetHandle? assetHandle;
    Routine? animation;

    protected virtual IEnumerator OpenAnimCustomize() { yield break; }
    protected virtual IEnumerator CloseAnimCustomize() { yield break; }

    internal void BeginOpen(object?[] args)
    {
        _args = args;
        showLoading();
        assetHandle = Module.LoadUI(UIPath, UINode.ToString(), OnLoaded);
    }

    void OnLoaded(SceneObject? copy, ResourcesInfo? resources)
    {
        if (phase == Phase.Closing)
        {
            copy?.Destroy();
            ReleaseTemplate();
            closeLoading();
            return;
        }
        phase = Phase.Opening;
        if (copy == null)
        {
            closeLoading();
            // Close the window, so that callers that wait for it continue, and the next call tries to load it again.
            Module.CloseWindow(this);
            return;
        }
        resourcesInfo = resources;
        initGameObject(copy);
        SetupWindowCanvas();
        closeLoading();
        SafeCall.Run(Refresh);
        if (phase == Phase.Opening) UpdateManager.Instance.StartRoutine(Open());
    }

    void ReleaseTemplate() => Module.ReleaseWindowTemplate(UIPath, assetHandle);

    /// <summary>
    /// Puts a window of the layer UIWindow on its own canvas, above the windows that are already open. Some sorting orders between two windows stay free for
    /// layers inside the window.
    /// </summary>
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
        PlayAnimation(OpenAnim, OpenAnimCustomize);
        if (!animation!.IsDone) yield return animation;
        if (phase == Phase.Opening) RunSetUpHook(OpenLater);
        if (HasFailed && phase == Phase.Opening) CloseAfterFailedSetUp();
        if (phase != Phase.Opening) yield break;
        phase = Phase.Open;
        MsgDispatcher.SendMessage(GlobalEventType.OpenUI, this);
    }

    /// <summary>Closes a window whose set-up failed. Its buttons may not work, so the player might be unable to close it.</summary>
    void CloseAfterFailedSetUp()
    {
        SafeCall.Run(CloseSelf);
        Module.CloseWindow(this);
    }

    /// <summary>Plays an animation in a separate routine. If the animation fails, the window still opens or closes.</summary>
    void PlayAnimation(EUIAnim kind, Func<IEnumerator> own)
    {
        animation = UpdateManager.Instance.StartRoutine(Steps());

        IEnumerator Steps() { yield return kind == EUIAnim.Customize ? own() : Module.UIAnim(gameObject, kind); }
    }

    internal void BeginClose()
    {
        // If the template is still loading, OnLoaded releases it.
        var releasesTemplate = phase != Phase.Loading;
        phase = Phase.Closing;
        animation?.Stop();
        DisableButtons();
        UpdateManager.Instance.StartRoutine(Close(releasesTemplate));
    }

    /// <summary>Disables all buttons of the window, because a second press must not count while the window is closing.</summary>
    void DisableButtons()
    {
        if (!isInstance) return;
        foreach (var part in gameObject.GetAllInBranch<IPointerClick>()) ((Component)part).Enabled = false;
    }

    IEnumerator Close(bool releasesTemplate)
    {
        if (isInstance) SafeCall.Run(CloseBefore);
        PlayAnimation(CloseAnim, CloseAnimCustomize);
        // Don't wait for the animation while game time is paused: it would never end, and the window might cover the button that resumes the game.
        if (!animation!.IsDone) yield return Wait.Until(() => animation.IsDone || Clock.TimeScale == 0);
        animation.Stop();
        m_isDispose = true;
        yield return Wait.EndOfFrame();
        SafeCall.Run(() => SetVisible(false));
        gameObject?.Destroy();
        SafeCall.Run(Dispose);
        yield return Wait.EndOfFrame();
        if (releasesTemplate) ReleaseTemplate();
        MsgDispatcher.SendMessage(GlobalEventType.CloseUI, this);
    }

    /// <summary>Closes the window without animation, messages and release of its template, because the game is ending.</summary>
    internal void CloseNow()
    {
        phase = Phase.Closing;
        animation?.Stop();
        if (isInstance) SafeCall.Run(CloseBefore);
        m_isDispose = true;
        gameObject?.Destroy();
        SafeCall.Run(Dispose);
    }

    /// <summary>Waits until the window is loaded, or until it is closed before that.</summary>
    public virtual async Task Await()
    {
        while (!CheckLoadedAndNotify()) await Wait.Frame();
    }

    public virtual IEnumerator AwaitIEnumerator()
    {
        while (!CheckLoadedAndNotify()) yield return null;
    }

    bool CheckLoadedAndNotify()
    {
        if (gameObject is not { IsAlive: true }) return m_isDispose;
        MsgDispatcher.SendMessage(GlobalEventType.GF_LoadUIOver, this);
        return true;
    }
}
