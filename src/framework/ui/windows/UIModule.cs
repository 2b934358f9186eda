namespace GameFramework;

/// <summary>
/// The windows of the running game: the canvas, its layers, and what is open, by the names of the classes.
/// A window counts as open from the call on, also while its template is on its way.
/// </summary>
public sealed partial class UIModule : GameFrameModule
{
    static readonly List<BaseUI> openUIStack = [];

    readonly OrderedDictionary<string, BaseUI> windows = [];
    Dictionary<string, Type>? windowClassLookup;

    /// <summary>For the games.</summary>
    public static List<BaseUI> OpenUIStack => openUIStack;

    static UIModule() => Game.Ended += openUIStack.Clear;

    public IReadOnlyDictionary<string, BaseUI> UIList => windows;
    /// <summary>Gives windows room for 200 layers of their own between them; see <see cref="BaseUI.windowNum"/>.</summary>
    public bool UIWindowCanvasSortingOrderBy300 { get; set; }

    /// <summary>The open window of the class, as it is, or a new one with these arguments.</summary>
    public T Show<T>(params object?[] args) where T : BaseUI, new() => (T)Show(typeof(T).Name, static () => new T(), args)!;

    /// <summary>The same for a class that is named.</summary>
    public BaseUI? Open(string nameSpace, string className, params object?[] args)
    {
        windowClassLookup ??= Utility.AssemblyUtility.GameTypes.Where(static type => type.IsSubclassOf(typeof(BaseUI))).ToDictionary(static type => type.FullName!);
        if (windowClassLookup.TryGetValue($"{nameSpace}.{className}", out var type)) return Show(type.Name, () => (BaseUI)Activator.CreateInstance(type)!, args);
        CLog.Error($"没有窗口类[{nameSpace}.{className}]");
        return null;
    }

    BaseUI? Show(string name, Func<BaseUI> create, object?[] args)
    {
        if (windows.TryGetValue(name, out var open)) return open;
        BaseUI? made = null;
        try
        {
            windows.Add(name, made = create());
            made.BeginOpen(args);
        }
        catch (Exception failure) { Log.Error(failure.Message + failure.StackTrace); }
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
        var texts = canvas?.GetAllBelow<IUILang>(inactiveToo: true) ?? [];
        for (var i = texts.Count - 1; i >= 0; i--) texts[i].Refresh();
    }
}
