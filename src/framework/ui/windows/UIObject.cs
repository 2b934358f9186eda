namespace GameFramework;

/// <summary>
/// Base class of windows and list items: a plain object that is bound to an object of the scene and finds its named parts. If one of
/// its hooks throws, the exception is logged and the following hooks still run.
/// </summary>
public abstract partial class UIObject : IDisposable
{
    /// <summary>The parts of the template that are listed as outlets, by name.</summary>
    readonly Dictionary<string, SceneObject?> objectList = [];

    /// <summary>The object of the scene, or null before binding and after <see cref="Dispose"/>.</summary>
    public SceneObject gameObject { get; private set; } = null!;
    public SceneObject transform => gameObject;
    public RectTransform rectTransform => gameObject.RectTransform!;
    protected bool m_isVisible { get; private set; } = true;
    protected bool isInstance { get; private set; }
    protected internal bool m_isDispose { get; internal set; }
    /// <summary>Whether a hook threw an exception during set-up.</summary>
    private protected bool HasFailed { get; private set; }

    public bool IsVisible => m_isVisible;

    /// <summary>Path of the template below "UI/": the last part of the class's namespace and the class's name, such as "MainMenu/ShopUI".</summary>
    public virtual string UIPath
    {
        get
        {
            var home = GetType().Namespace ?? "";
            return $"{home[(home.LastIndexOf('.') + 1)..]}/{GetType().Name}";
        }
    }

    /// <summary>Finds the widgets of the window or item. Called first during binding.</summary>
    protected virtual void InitializeComponent() { }
    // The games here need neither of these two hooks, but others do.
    protected virtual void Initialize() { }
    protected virtual void InitializeSkin() { }
    /// <summary>Sets up what the window or item needs only once. Called last during binding.</summary>
    protected virtual void Awake() { }

    protected void initGameObject(SceneObject target)
    {
        gameObject = target;
        Normalize();
        if (target.Get<IUIoutlet>() is { } outlets) OutletObjects.AddOutlets(outlets, objectList);
        target.SetActive(true);
        isInstance = true;
        RunSetUpHook(InitializeComponent);
        RunSetUpHook(Initialize);
        RunSetUpHook(() => SetVisible(m_isVisible));
        RunSetUpHook(InitializeSkin);
        RunSetUpHook(Awake);
    }

    private protected void RunSetUpHook(Action hook)
    {
        try { hook(); }
        catch (Exception failure)
        {
            HasFailed = true;
            Log.Error(failure);
        }
    }

    /// <summary>Shows or hides the window or item. Before binding, only stores the value.</summary>
    public virtual void SetVisible(bool visible)
    {
        VisibleBefore(visible);
        VisibleImp(visible);
        m_isVisible = visible;
    }

    protected virtual void VisibleBefore(bool visible) { }
    protected virtual void VisibleImp(bool visible) => gameObject?.SetVisible(visible);
    protected virtual void Normalize() => gameObject.LocalScale = Vector3.One;

    /// <summary>Returns a named part of the template. If there is none, logs an error and returns null.</summary>
    public SceneObject Get(string name)
    {
        if (!objectList.TryGetValue(name, out var part))
            CLog.Error($"{gameObject?.Name} has no outlet '{name}'. 未找到GameObject对象,请在UIOutlet中设置:{name}");
        return part!;
    }

    public T Get<T>(string name) where T : class => Get(name)?.Get<T>()!;

    // What ends with the window or item

    readonly List<Action> cleanups = [];

    /// <summary>Adds a listener for a message, and removes it when the window or item is disposed of.</summary>
    protected void Listen(string message, MsgDispatcher.EventHandler handler)
    {
        MsgDispatcher.AddEventListener(message, handler);
        cleanups.Add(() => MsgDispatcher.RemoveEventListener(message, handler));
    }

    /// <summary>Returns the object, and disposes of it together with the window or item.</summary>
    protected T Own<T>(T part) where T : IDisposable
    {
        cleanups.Add(part.Dispose);
        return part;
    }

    public virtual void Dispose()
    {
        foreach (var cleanup in cleanups) SafeCall.Run(cleanup);
        cleanups.Clear();
        gameObject = null!;
        objectList.Clear();
        m_isDispose = true;
    }
}
