using System.Globalization;

namespace GameFramework;

/// <summary>
/// The modules of the framework: created on first use, kept by falling priority (equal ones as they came),
/// updated in this order and shut down in reverse.
/// </summary>
[KnownOutside]
public static class GameFrameEntry
{
    const string Prefix = "GameFramework.";

    static readonly LinkedList<GameFrameModule> modules = [];

    public static bool IsStarted { get; private set; }
    /// <summary>Run at the end of every <see cref="Shutdown"/>.</summary>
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
        return (T)Create(Resolve(typeof(T)));
    }

    /// <summary>Never creates one.</summary>
    public static T? HaveModule<T>() where T : GameFrameModule
    {
        var type = Resolve(typeof(T));
        foreach (var module in modules)
            if (module.GetType() == type) return (T)module;
        return null;
    }

    public static void ShutdownModule<T>() where T : GameFrameModule
    {
        if (HaveModule<T>() is not { } module) return;
        modules.Remove(module);
        ShutDown(module);
    }

    /// <summary>All modules of this moment, first to start first.</summary>
    public static Queue<GameFrameModule> GetAllModule() => new(modules);

    public static void Initialize(GameFrameModule module, Action? completed = null, params object?[] args)
    {
        module.InitCompleted = completed;
        module.Init(args);
    }

    public static void Start()
    {
        UseCulture();
        for (var node = modules.First; node != null; node = node.Next) node.Value.Start();
        IsStarted = true;
    }

    public static void Update(float elapse, float realElapse)
    {
        if (!IsStarted) return;
        for (var node = modules.First; node != null; node = node.Next) node.Value.Update(elapse, realElapse);
    }

    public static void LateUpdate()
    {
        if (!IsStarted) return;
        for (var node = modules.First; node != null; node = node.Next) node.Value.LateUpdate();
    }

    /// <summary>Between the framework's start and the start of play only the resources move.</summary>
    public static void ResourcesModuleUpdate(float elapse, float realElapse)
    {
        if (IsStarted) IContentLoader.Current.Update(elapse, realElapse);
    }

    public static void Shutdown()
    {
        for (var node = modules.Last; node != null; node = node.Previous) ShutDown(node.Value);
        modules.Clear();
        InputManager.Shutdown();
        PermissionMgr.ClearPermissions();
        (ConfigRead.configRes, ConfigRead.IsUserEngineJson) = (null, false);
        // The next game has a table of its own.
        VideoBtnManager.ResetConfigLoaded();
        SafeCall.Run(disposableActions);
    }

    static void ShutDown(GameFrameModule module)
    {
        if (module.IsInitialized) SafeCall.Run(module.Shutdown);
        else Log.Warning(module.GetType().Name + "模块没有初始化，不进行Shutdown操作");
    }

    static Type Resolve(Type wanted)
    {
        if (!wanted.FullName!.StartsWith(Prefix, StringComparison.Ordinal))
            throw new Exception($"You must get a Game Framework module, but '{wanted.FullName}' is not.");
        var name = $"{wanted.Namespace}.{wanted.Name}";
        return wanted.Assembly.GetType(name) ?? throw new Exception($"Can not find Game Framework module type '{name}'.");
    }

    static GameFrameModule Create(Type type)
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

    /// <summary>Numbers are written and read the same way everywhere.</summary>
    internal static void UseCulture() =>
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo("en-US");

    // From game to game: everything passes through the start-up scene.

    const float DefaultDpi = 96;
    const int ThisEngine = 1;

    static int leaveRequests;

    /// <summary>The scene of the games' menu.</summary>
    public static string GameMenuSceneName { get; set; } = "";
    /// <summary>Where a game leads that can't be started, in a program without a menu.</summary>
    public static string FirstScreenName { get; set; } = "";
    /// <summary>The start-up scene goes back to the menu instead of starting a game.</summary>
    public static bool IsGoGameMenu { get; private set; }
    public static int HomeEnterCount { get; private set; }

    public static void StartGame(string appName, string menuSceneName) => RunAfterFadeOut(() =>
    {
        if (menuSceneName.Length > 0) GameMenuSceneName = menuSceneName;
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        AdsManager.Instance?.HideBanner();
        EnterStartUp(goMenu: false, appName);
    });

    /// <summary>Starts a game that runs elsewhere.</summary>
    public static void StartOtherEngineGame(int engineType, string gameName)
    {
        if (engineType == ThisEngine)
        {
            CLog.Error($"[{gameName}]是本引擎的游戏，请使用StartGame启动");
            return;
        }
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        (GlobalData.EngineType, GlobalData.GameName) = (engineType, gameName);
        EnterStartUp(goMenu: false, GlobalData.NoGame);
    }

    public static void BackToGameGameMenu() => RunAfterFadeOut(() =>
    {
        AdsManager.Instance?.HideBanner();
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        EnterStartUp(goMenu: true, SDKToolManager.Instance is { } tools && tools.IsGameHomeEngine() ? GlobalData.GameMenu : GlobalData.NoGame);
    });

    /// <summary>Two cards pressed at once ask twice: the last one counts.</summary>
    static void RunAfterFadeOut(Action leave)
    {
        var request = ++leaveRequests;
        TransitionAnima.I.Hide(() =>
        {
            if (request == leaveRequests) leave();
        });
    }

    static void EnterStartUp(bool goMenu, string appName)
    {
        GameStartEntry.EndRunning();
        IsGoGameMenu = goMenu;
        GlobalData.MineAppName = appName;
        Scenes.Load(GameFrameworkLoad.SceneName);
    }

    /// <summary>A game's home window was entered.</summary>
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

    public static bool IsPauseGame() => GameFrameWorkMono.GetInstance().CurrentPauseState == PauseState.Pause;

    /// <summary>What every way to start a game sets once.</summary>
    public static void CommonSettings()
    {
        KVNSDKManager.InitSDK();
        Utility.Converter.ScreenDpi = App.Dpi > 0 ? App.Dpi : DefaultDpi;
        App.TargetFrameRate = AppSetting.GameFrameRate;
        Screen.KeepAwake();
        UseCulture();
        if (AdsManager.Instance is { } ads) ads.GameName = $"{AppSetting.MineGameName},{AppSetting.mineGameModelName}";
        DecideLog();
        ResourceCollection.Load()?.CheckDomainGroup();
    }

    static void DecideLog()
    {
        var show = !GlobalData.IsReleaseVersion || SDKToolManager.Instance is { } tools && tools.IsSupportLogStatic();
        CLog.SetIsShowLog(show);
        if (!show || !GlobalData.IsReleaseVersion) return;
        SDKToolManager.Instance?.ShowToast("警告：正式包开启了日志");
        ReportManager.Instance?.ReportGMLogOpen();
    }
}
