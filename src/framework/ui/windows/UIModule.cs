using System.Collections;

namespace GameFramework;

/// <summary>
/// Manages the windows of the running game: the canvas, its layers, and the open windows by their class names. A window counts as
/// open from the call on, even while its template is still loading.
/// </summary>
public sealed class UIModule : GameFrameModule
{
    static readonly List<BaseUI> openUIStack = [];

    readonly OrderedDictionary<string, BaseUI> windows = [];
    readonly List<BaseUI> closingWindows = [];
    Dictionary<string, Type>? windowClassLookup;

    /// <summary>A list in which games can store their open windows. The framework only clears it.</summary>
    [KnownOutside] public static List<BaseUI> OpenUIStack => openUIStack;

    static UIModule() => App.Exited += openUIStack.Clear;

    public IReadOnlyDictionary<string, BaseUI> UIList => windows;
    /// <summary>Whether a window that was closed is still visible, because its closing animation is playing.</summary>
    public bool IsAnyWindowClosing => closingWindows.Exists(static window => window.gameObject is { IsAlive: true });
    /// <summary>
    /// Whether the sorting orders of two successive windows are 200 apart instead of 3, so that windows can contain more layers of
    /// their own. See <see cref="BaseUI.windowNum"/>.
    /// </summary>
    public bool UIWindowCanvasSortingOrderBy300 { get; set; }

    /// <summary>Returns the open window of this class, unchanged, or opens a new one with these arguments.</summary>
    public T Show<T>(params object?[] args) where T : BaseUI, new() => (T)Show(typeof(T).Name, static () => new T(), args)!;

    /// <summary>Opens a window by the name of its class, or returns the open one. Returns null if there is no such class.</summary>
    public BaseUI? Open(string nameSpace, string className, params object?[] args)
    {
        windowClassLookup ??= Utility.AssemblyUtility.GameTypes.Where(static type => type.IsSubclassOf(typeof(BaseUI)))
            .ToDictionary(static type => type.FullName!);
        if (windowClassLookup.TryGetValue($"{nameSpace}.{className}", out var type))
            return Show(type.Name, () => (BaseUI)Activator.CreateInstance(type)!, args);
        CLog.Error($"没有窗口类[{nameSpace}.{className}]");
        return null;
    }

    internal BaseUI? Show(string name, Func<BaseUI> create, object?[] args)
    {
        if (windows.TryGetValue(name, out var open)) return open;
        BaseUI? made = null;
        try
        {
            windows.Add(name, made = create());
            made.BeginOpen(args);
        }
        catch (Exception failure)
        {
            Log.Error(failure.Message + failure.StackTrace);
            if (made != null) CloseWindow(made);
        }
        return made;
    }

    public T? GetUI<T>() where T : BaseUI => GetUI(typeof(T).Name) as T;
    public BaseUI? GetUI(string className) => windows.GetValueOrDefault(className);

    /// <summary>Refreshes a window if its template is loaded. Otherwise the window refreshes itself after loading.</summary>
    public void Refresh<T>() where T : BaseUI
    {
        if (GetUI<T>() is { gameObject: not null } window) window.Refresh();
    }

    [KnownOutside] public void SetActive<T>(bool active) where T : BaseUI => GetUI<T>()?.SetVisible(active);

    /// <summary>Returns the highest <see cref="BaseUI.windowNum"/> of the open windows on the layer UIWindow.</summary>
    public int GetWindowNum()
    {
        var highest = 0;
        foreach (var window in windows.Values)
            if (window is { UINode: EUINode.UIWindow, gameObject: not null }) highest = Math.Max(highest, window.windowNum);
        return highest;
    }

    public void Close<T>() where T : BaseUI => CloseForName(typeof(T).Name);

    public void CloseForName(string className)
    {
        if (windows.Remove(className, out var window)) BeginClose(window);
    }

    void BeginClose(BaseUI window)
    {
        closingWindows.RemoveAll(static closed => closed.gameObject is not { IsAlive: true });
        closingWindows.Add(window);
        window.BeginClose();
    }

    /// <summary>Closes this window, but not a newer one of the same class.</summary>
    internal void CloseWindow(BaseUI window)
    {
        if (GetUI(window.GetType().Name) == window) CloseForName(window.GetType().Name);
    }

    /// <summary>Closes the windows of the layers above this one.</summary>
    public void CloseWindowsAboveLayer(EUINode layer)
    {
        foreach (var window in windows.Values.Where(window => window.UINode > layer).ToArray()) CloseWindow(window);
    }

    public void CloseAllExclude<T>() where T : BaseUI
    {
        foreach (var name in windows.Keys.Reverse().Where(static name => name != typeof(T).Name).ToArray()) CloseForName(name);
    }

    /// <summary>Closes all windows, the latest one first.</summary>
    [KnownOutside] public void CloseAll() => CloseAllWindowsWith(BeginClose);
    public void CloseAllNow() => CloseAllWindowsWith(static window => window.CloseNow());

    void CloseAllWindowsWith(Action<BaseUI> close)
    {
        var closing = windows.Values.Reverse().ToArray();
        windows.Clear();
        openUIStack.Clear();
        foreach (var window in closing) close(window);
    }

    /// <summary>Updates all texts and images to the current language, in reverse order of the scene.</summary>
    public void RefreshLang()
    {
        var texts = canvas?.GetAllInBranch<IUILang>(inactiveToo: true) ?? [];
        for (var i = texts.Count - 1; i >= 0; i--) texts[i].Refresh();
    }

    // The canvas, its layers, and the loading of templates

    const string CanvasTag = "GFUICanvas", CameraName = "UICamera", Root = "UI/UIRoot", Folder = "UI/";
    const float UIScaleInTime = 0.5f, DesignWidth = 720;

    readonly Dictionary<string, SceneObject> uiNodeCache = [];
    SceneObject? loadingCache;

    // Every game's scene contains the canvas and its camera. Init logs an error if one of them is missing.
    public SceneObject canvas { get; private set; } = null!;
    public Camera UICamera { get; private set; } = null!;
    public RectTransform UIRoot { get; private set; } = null!;
    public Canvas Canvas => field ??= canvas.Get<Canvas>()!;
    /// <summary>The overlay that is shown while a window is loading.</summary>
    public SceneObject? Loading => loadingCache ??= UIRoot?.Object.Find(nameof(Loading));

    public override int Priority => ModulePriority.UIModule;
    public override void Start() { }
    public override void Update(float elapse, float realElapse) { }

    public override void Init(object?[] args)
    {
        if (IsInitialized)
        {
            InitCompleted?.Invoke();
            return;
        }
        Log.Info("开始加载UIModule");
        canvas = Scenes.FindByTag(CanvasTag)!;
        if (canvas == null) Log.Error("UIcanvas未找到");
        UICamera = canvas?.Find(CameraName)?.Get<Camera>()!;
        if (UICamera == null) Log.Error("UI相机未找到");
        canvas?.KeepAcrossScenes();
        IContentLoader.Current.LoadWindowCopy(Root, () => canvas, isActive: true, (copy, _) => OnUIRootLoaded(copy));
        IContentLoader.Current.Update(0, 0);
    }

    void OnUIRootLoaded(SceneObject? copy)
    {
        UIRoot = copy?.RectTransform!;
        UIRoot?.FillParent(SideMargin, 0, SideMargin, 0);
        FinishInit();
    }

    /// <summary>Empty space on the left and right side of the windows. On screens wider than the design, windows keep the design's width.</summary>
    float SideMargin =>
        AppSetting.IsPortrait && AppSetting.isHeightCtrWidthFixedWidth && canvas?.Get<CanvasScaler>()?.Match == 1
            ? MathF.Max(0, (canvas.RectTransform!.Width - DesignWidth) / 2) : 0;

    /// <summary>Returns the layer with this name. If there is none, logs an error and returns the canvas.</summary>
    public SceneObject _GetUINode(string name)
    {
        if (uiNodeCache.TryGetValue(name, out var node)) return node;
        node = UIRoot?.Object.Find(name);
        if (node == null) CLog.Error("未找到UI节点:" + name);
        return uiNodeCache[name] = node ?? canvas;
    }

    /// <summary>Loads the template of a window. Calls back with an inactive copy on its layer, or with null if there is no such template.</summary>
    internal AssetHandle? LoadUI(string path, string node, Action<SceneObject?, ResourcesInfo?> completed) =>
        IContentLoader.Current.LoadWindowCopy(Folder + path, () => _GetUINode(node), isActive: false, (copy, resources) =>
        {
            CLog.AssetBundlesLog($"LoadPrefab{path}完成[{resources?.MyAssetBundle?.Name}]");
            copy?.RectTransform?.FillParent();
            UpdateManager.Instance.StartRoutine(CallAfterTwoFrames(() => completed(copy, resources)));
        });

    static IEnumerator CallAfterTwoFrames(Action then)
    {
        yield return null;
        yield return null;
        then();
    }

    /// <summary>Releases the template of a window. The handle is the one that <see cref="LoadUI"/> returned.</summary>
    internal void ReleaseWindowTemplate(string path, AssetHandle? handle) => IContentLoader.Current.ReleaseWindowTemplate(Folder + path, handle);

    public IEnumerator UIAnim(SceneObject? target, EUIAnim animation)
    {
        var seconds = animation switch { EUIAnim.FadeOut => 0.35f, EUIAnim.ScaleOut => 0.2f, _ => UIScaleInTime };
        return UIUtils.ObjectAnim(target, animation, seconds);
    }

    public override void Shutdown()
    {
        foreach (var window in windows.Values) SafeCall.Run(window.Dispose);
        windows.Clear();
        IsInitialized = false;
        canvas?.Destroy();
    }
}
