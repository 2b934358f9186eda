namespace GameFramework;

/// <summary>
/// Creates the framework's modules on first use, and starts, updates and shuts them down. Also changes from one game to another.
/// Modules are sorted by priority, highest first; those with equal priority by their creation. They are updated in this order
/// and shut down in reverse.
/// </summary>
public static partial class GameFrameEntry
{
    const string Prefix = "GameFramework.";

    static readonly LinkedList<GameFrameModule> modules = [];

    public static bool IsStarted { get; private set; }
    /// <summary>Callbacks that run at the end of every <see cref="Shutdown"/>.</summary>
    public static Action? disposableActions;

    static GameFrameEntry() => App.Exited += () =>
    {
        modules.Clear();
        (IsStarted, disposableActions) = (false, null);
        (GameMenuSceneName, FirstScreenName, IsGoGameMenu, HomeEnterCount) = ("", "", false, 0);
    };

    public static T GetModule<T>() where T : GameFrameModule
    {
        for (var node = modules.Last; node != null; node = node.Previous)
            if (node.Value.GetType() == typeof(T)) return (T)node.Value;
        return (T)CreateAndAddModule(GetModuleType(typeof(T)));
    }

    /// <summary>Returns the module, or null if it wasn't created yet.</summary>
    public static T? HaveModule<T>() where T : GameFrameModule
    {
        var type = GetModuleType(typeof(T));
        foreach (var module in modules)
            if (module.GetType() == type) return (T)module;
        return null;
    }

    [KnownOutside] public static void ShutdownModule<T>() where T : GameFrameModule
    {
        if (HaveModule<T>() is not { } module) return;
        modules.Remove(module);
        ShutDownModuleIfInitialized(module);
    }

    /// <summary>Returns all existing modules in the order in which they start.</summary>
    public static Queue<GameFrameModule> GetAllModule() => new(modules);

    public static void Initialize(GameFrameModule module, Action? completed = null, params object?[] args)
    {
        module.InitCompleted = completed;
        module.Init(args);
    }

    public static void Start()
    {
        SetEnglishCulture();
        for (var node = modules.First; node != null; node = node.Next) node.Value.Start();
        IsStarted = true;
    }

    public static void Update(float elapse, float realElapse)
    {
        if (!IsStarted) return;
        for (var node = modules.First; node != null; node = node.Next) node.Value.Update(elapse, realElapse);
    }

    [KnownOutside] public static void LateUpdate()
    {
        if (!IsStarted) return;
        for (var node = modules.First; node != null; node = node.Next) node.Value.LateUpdate();
    }

    /// <summary>Updates only the resources module. Called every frame while a game is starting, when the other modules aren't updated yet.</summary>
    public static void ResourcesModuleUpdate(float elapse, float realElapse)
    {
        if (IsStarted) IContentLoader.Current.Update(elapse, realElapse);
    }

    public static void Shutdown()
    {
        for (var node = modules.Last; node != null; node = node.Previous) ShutDownModuleIfInitialized(node.Value);
        modules.Clear();
        InputManager.Shutdown();
        PermissionMgr.ClearPermissions();
        (ConfigRead.configRes, ConfigRead.IsUserEngineJson) = (null, false);
        // The next game has its own table of video buttons.
        VideoBtnManager.ResetConfigLoaded();
        SafeCall.Run(disposableActions);
    }

    static void ShutDownModuleIfInitialized(GameFrameModule module)
    {
        if (module.IsInitialized) SafeCall.Run(module.Shutdown);
        else Log.Warning(module.GetType().Name + "模块没有初始化，不进行Shutdown操作");
    }

    static Type GetModuleType(Type wanted)
    {
        if (!wanted.FullName!.StartsWith(Prefix, StringComparison.Ordinal))
            throw new Exception($"You must get a Game Framework module, but '{wanted.FullName}' is not.");
        var name = $"{wanted.Namespace}.{wanted.Name}";
        return wanted.Assembly.GetType(name) ?? throw new Exception($"Can not find Game Framework module type '{name}'.");
    }

    static GameFrameModule CreateAndAddModule(Type type)
    {
        GameFrameModule module;
        try { module = (GameFrameModule)Activator.CreateInstance(type)!; }
        catch (MissingMethodException failure) { throw new Exception($"Can not create module '{type.FullName}'.", failure); }
        CLog.DefaultLog("创建模块===" + type.Name);
        var next = modules.First;
        while (next != null && next.Value.Priority >= module.Priority) next = next.Next;
        if (next != null) modules.AddBefore(next, module);
        else modules.AddLast(module);
        return module;
    }
}
