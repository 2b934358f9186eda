using System.Globalization;

namespace GameFramework;

/// <summary>
/// Creates the framework's modules on first use, and starts, updates and shuts them down. Also changes from one game to another.
/// Modules are sorted by priority, highest first; those with equal priority by their creation. They are updated in this order
/// and shut down in reverse.
/// </summary>
public static class GameFrameEntry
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
        var after = modules.First;
        while (after != null && after.Value.Priority >= module.Priority) after = after.Next;
        if (after != null) modules.AddBefore(after, module);
        else modules.AddLast(module);
        return module;
    }

    /// <summary>Sets the culture "en-US" for all threads, so that numbers are written and read in the same format on every computer.</summary>
    internal static void SetEnglishCulture() =>
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo("en-US");

    // Changing from one game to another. This always loads the start-up scene first

    const float DefaultDpi = 96;
    const int ThisEngine = 1;

    static int leaveRequests;

    public static string GameMenuSceneName { get; set; } = "";
    /// <summary>The scene to return to if a game can't be started and <see cref="GameMenuSceneName"/> is empty.</summary>
    public static string FirstScreenName { get; set; } = "";
    /// <summary>Whether the start-up scene returns to the games' menu instead of starting a game.</summary>
    public static bool IsGoGameMenu { get; private set; }
    public static int HomeEnterCount { get; private set; }

    public static void StartGame(string appName, string menuSceneName) => FadeOutThenRun(() =>
    {
        if (menuSceneName.Length > 0) GameMenuSceneName = menuSceneName;
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        AdsManager.Instance?.HideBanner();
        EndGameAndLoadStartUpScene(goMenu: false, appName);
    });

    /// <summary>Leaves the current game and lets the platform's SDK start a game of another engine.</summary>
    [KnownOutside] public static void StartOtherEngineGame(int engineType, string gameName)
    {
        if (engineType == ThisEngine)
        {
            CLog.Error($"[{gameName}]是本引擎的游戏，请使用StartGame启动");
            return;
        }
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        (GlobalData.EngineType, GlobalData.GameName) = (engineType, gameName);
        EndGameAndLoadStartUpScene(goMenu: false, GlobalData.NoGame);
    }

    public static void BackToGameGameMenu() => FadeOutThenRun(() =>
    {
        AdsManager.Instance?.HideBanner();
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        EndGameAndLoadStartUpScene(goMenu: true, SDKToolManager.Instance is { } tools && tools.IsGameHomeEngine() ? GlobalData.GameMenu : GlobalData.NoGame);
    });

    /// <summary>
    /// Fades the screen out, then runs <paramref name="leave"/>. If the player presses two games at once, only the last request counts.
    /// </summary>
    static void FadeOutThenRun(Action leave)
    {
        var request = ++leaveRequests;
        TransitionAnima.I.Hide(() =>
        {
            if (request == leaveRequests) leave();
        });
    }

    static void EndGameAndLoadStartUpScene(bool goMenu, string appName)
    {
        GameStartEntry.EndRunningGame();
        IsGoGameMenu = goMenu;
        GlobalData.MineAppName = appName;
        // The game may still be starting. Its scene would otherwise replace the start-up scene or the menu.
        Scenes.LoadExclusively(GameFrameworkLoad.SceneName);
    }

    /// <summary>Counts that the player has opened a game's home window, and shows requests for permissions and updates that are due.</summary>
    public static void EnterHomeUI()
    {
        HomeEnterCount++;
        PermissionMgr.TriggerRequestPermission(HomeEnterCount, (float)Clock.Time);
        AppUserManager.Instance?.ShowUpdateDalogStatic();
    }

    public static void PauseGame(bool pause, bool withTimeScale)
    {
        if (withTimeScale) Clock.TimeScale = pause ? 0 : 1;
        var host = GameFrameWorkMono.GetInstance();
        if (host.IsInited) host.SetPause(pause, PauseSource.ActiveTriggerPause);
    }

    [KnownOutside] public static bool IsPauseGame() => GameFrameWorkMono.GetInstance().CurrentPauseState == PauseState.Pause;

    /// <summary>Applies the settings that all games share. Must be called once at the start of each game.</summary>
    public static void CommonSettings()
    {
        KVNSDKManager.InitSDK();
        Utility.Converter.ScreenDpi = App.Dpi > 0 ? App.Dpi : DefaultDpi;
        App.TargetFrameRate = AppSetting.GameFrameRate;
        Screen.KeepAwake();
        SetEnglishCulture();
        if (AdsManager.Instance is { } ads) ads.GameName = $"{AppSetting.MineGameName},{AppSetting.mineGameModelName}";
        ConfigureLog();
        ResourceCollection.Load()?.CheckDomainGroup();
    }

    static void ConfigureLog()
    {
        var show = !GlobalData.IsReleaseVersion || SDKToolManager.Instance is { } tools && tools.IsSupportLogStatic();
        CLog.SetIsShowLog(show);
        if (!show || !GlobalData.IsReleaseVersion) return;
        SDKToolManager.Instance?.ShowToast("警告：正式包开启了日志");
        ReportManager.Instance?.ReportGMLogOpen();
    }
}
