using System.Collections;

namespace GameFramework;

/// <summary>
/// The windows of the running game: the canvas, its layers, and what is open, by the names of the classes.
/// A window counts as open from the call on, also while its template is on its way.
/// </summary>
[KnownOutside]
public sealed class UIModule : GameFrameModule
{
    static readonly List<BaseUI> openUIStack = [];

    readonly OrderedDictionary<string, BaseUI> windows = [];
    Dictionary<string, Type>? windowClassLookup;

    /// <summary>For the games.</summary>
    public static List<BaseUI> OpenUIStack => openUIStack;

    static UIModule() => App.Exited += openUIStack.Clear;

    public IReadOnlyDictionary<string, BaseUI> UIList => windows;
    /// <summary>Gives windows room for 200 layers of their own between them; see <see cref="BaseUI.windowNum"/>.</summary>
    public bool UIWindowCanvasSortingOrderBy300 { get; set; }

    /// <summary>The open window of the class, as it is, or a new one with these arguments.</summary>
    public T Show<T>(params object?[] args) where T : BaseUI, new() => (T)Show(typeof(T).Name, static () => new T(), args)!;

    /// <summary>The same for a class that is named.</summary>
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

    /// <summary>One that is still on its way refreshes itself when it comes.</summary>
    public void Refresh<T>() where T : BaseUI
    {
        if (GetUI<T>() is { gameObject: not null } window) window.Refresh();
    }

    public void SetActive<T>(bool active) where T : BaseUI => GetUI<T>()?.SetVisible(active);

    /// <summary>The highest number among the open full windows.</summary>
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
        if (windows.Remove(className, out var window)) window.BeginClose();
    }

    /// <summary>This one, not a newer one of its class.</summary>
    internal void CloseWindow(BaseUI window)
    {
        if (GetUI(window.GetType().Name) == window) CloseForName(window.GetType().Name);
    }

    /// <summary>Closes the windows of the layers above this one.</summary>
    public void CloseAbove(EUINode layer)
    {
        foreach (var window in windows.Values.Where(window => window.UINode > layer).ToArray()) CloseWindow(window);
    }

    public void CloseAllExclude<T>() where T : BaseUI
    {
        foreach (var name in windows.Keys.Reverse().Where(static name => name != typeof(T).Name).ToArray()) CloseForName(name);
    }

    /// <summary>The latest first.</summary>
    public void CloseAll() => Empty(static window => window.BeginClose());
    public void CloseAllNow() => Empty(static window => window.CloseNow());

    void Empty(Action<BaseUI> close)
    {
        var closing = windows.Values.Reverse().ToArray();
        windows.Clear();
        openUIStack.Clear();
        foreach (var window in closing) close(window);
    }

    /// <summary>The latest first.</summary>
    public void RefreshLang()
    {
        var texts = canvas?.GetAllInDescendants<IUILang>(inactiveToo: true) ?? [];
        for (var i = texts.Count - 1; i >= 0; i--) texts[i].Refresh();
    }

    // The canvas with its layers, and the templates that come onto them.

    const string CanvasTag = "GFUICanvas", CameraName = "UICamera", Root = "UI/UIRoot", Folder = "UI/";
    const float UIScaleInTime = 0.5f, DesignWidth = 720;

    readonly Dictionary<string, SceneObject> uiNodeCache = [];
    SceneObject? loadingCache;

    // The scene of every game has them; what is missing is told when the module starts.
    public SceneObject canvas { get; private set; } = null!;
    public Camera UICamera { get; private set; } = null!;
    public RectTransform UIRoot { get; private set; } = null!;
    public Canvas Canvas => field ??= canvas.Get<Canvas>()!;
    /// <summary>The overlay of windows that take long.</summary>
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
        IContentLoader.Current.LoadWindow(Root, () => canvas, isActive: true, (copy, _) => OnUIRootLoaded(copy));
        IContentLoader.Current.Update(0, 0);
    }

    void OnUIRootLoaded(SceneObject? copy)
    {
        UIRoot = copy?.RectTransform!;
        UIRoot?.Fill(Inset, 0, Inset, 0);
        FinishInit();
    }

    /// <summary>On screens wider than the design the windows keep its width, in the middle.</summary>
    float Inset =>
        AppSetting.IsPortrait && AppSetting.isHeightCtrWidthFixedWidth && canvas?.Get<CanvasScaler>()?.Match == 1
            ? MathF.Max(0, (canvas.RectTransform!.Width - DesignWidth) / 2) : 0;

    /// <summary>A layer by its name. Without it the canvas itself serves.</summary>
    public SceneObject _GetUINode(string name)
    {
        if (uiNodeCache.TryGetValue(name, out var node)) return node;
        node = UIRoot?.Object.Find(name);
        if (node == null) CLog.Error("未找到UI节点:" + name);
        return uiNodeCache[name] = node ?? canvas;
    }

    /// <summary>Calls back with an inactive copy in its place, or with none when there is no such template.</summary>
    internal AssetHandle? LoadUI(string path, string node, Action<SceneObject?, ResourcesInfo?> completed) =>
        IContentLoader.Current.LoadWindow(Folder + path, () => _GetUINode(node), isActive: false, (copy, resources) =>
        {
            CLog.AssetBundlesLog($"LoadPrefab{path}完成[{resources?.MyAssetBundle?.Name}]");
            copy?.RectTransform?.Fill();
            UpdateManager.Instance.StartRoutine(CallLater(() => completed(copy, resources)));
        });

    static IEnumerator CallLater(Action then)
    {
        yield return null;
        yield return null;
        then();
    }

    /// <summary>The handle is that of <see cref="LoadUI"/>.</summary>
    internal void ReleaseTemplate(string path, AssetHandle? handle) => IContentLoader.Current.ReleaseWindow(Folder + path, handle);

    public IEnumerator UIAnim(SceneObject? target, EUIAnim animation)
    {
        var seconds = animation switch { EUIAnim.FadeOut => 0.35f, EUIAnim.ScaleOut => 0.2f, _ => UIScaleInTime };
        return UIUtils.ObjectAnim(target, animation, seconds);
    }

    public override void Shutdown()
    {
        foreach (var window in windows.Values) UIObject.Try(window.Dispose);
        windows.Clear();
        IsInitialized = false;
        canvas?.Destroy();
    }
}
