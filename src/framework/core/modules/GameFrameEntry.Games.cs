/*
 * Switches between games by way of the start-up scene, and holds the settings and pause control
 * that games share. StartGame and BackToGameGameMenu wait for the fade-out before they announce
 * ReadyExitGame, while StartOtherEngineGame announces it at once. All three end in EnterStartUp,
 * which stores the target before it loads the scene.
 */
namespace GameFramework;

// From game to game: everything passes through the start-up scene.
public static partial class GameFrameEntry
{
    const float DefaultDpi = 96;
    const int ThisEngine = 1;

    static int leaveRequests;

    /// <summary>The scene of the games' menu.</summary>
    public static string GameMenuSceneName { get; set; } = "";
    /// <summary>The start-up scene goes back to the menu instead of starting a game.</summary>
    public static bool IsGoGameMenu { get; private set; }
    public static int HomeEnterCount { get; private set; }

    public static void StartGame(string appName, string menuSceneName) => WhenDark(() =>
    {
        // An empty name keeps the menu scene that was set earlier.
        if (menuSceneName.Length > 0) GameMenuSceneName = menuSceneName;
        // Handlers run synchronously and their exceptions are caught, so a failed cleanup doesn't
        // stop the change of game.
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        AdsManager.Instance?.HideBanner();
        EnterStartUp(goMenu: false, appName);
    });

    /// <summary>Starts a game that runs elsewhere.</summary>
    public static void StartOtherEngineGame(int engineType, string gameName)
    {
        // Refused before any message is sent, so the current game stays untouched.
        if (engineType == ThisEngine)
        {
            CLog.Error($"[{gameName}]是本引擎的游戏，请使用StartGame启动");
            return;
        }
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        (GlobalData.EngineType, GlobalData.GameName) = (engineType, gameName);
        EnterStartUp(goMenu: false, GlobalData.NoGame);
    }

    public static void BackToGameGameMenu() => WhenDark(() =>
    {
        AdsManager.Instance?.HideBanner();
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        // Without an SDKToolManager, the result is NoGame.
        EnterStartUp(goMenu: true, SDKToolManager.Instance is { } tools && tools.IsGameHomeEngine() ? GlobalData.GameMenu : GlobalData.NoGame);
    });

    /// <summary>Two cards pressed at once ask twice: the last one counts.</summary>
    static void WhenDark(Action leave)
    {
        // Two quick presses get 1 and 2. If the first callback runs after the second press, it
        // compares 1 with 2 and does nothing.
        var request = ++leaveRequests;
        TransitionAnima.I.Hide(() =>
        {
            if (request == leaveRequests) leave();
        });
    }

    static void EnterStartUp(bool goMenu, string appName)
    {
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
        // Resuming sets the scale to 1, whatever it was before the pause.
        if (withTimeScale) Clock.TimeScale = pause ? 0 : 1;
        var host = GameFrameWorkMono.GetInstance();
        // Before the host is initialised, only the time scale can change.
        if (host.IsInited) host.SetPause(pause, PauseSource.ActiveTriggerPause);
    }

    public static bool IsPauseGame() => GameFrameWorkMono.GetInstance().CurrentPauseState == PauseState.Pause;

    /// <summary>What every way to start a game sets once.</summary>
    public static void CommonSettings()
    {
        KVNSDKManager.InitSDK();
        // A reported DPI of 0 or less is replaced by 96.
        Utility.Converter.ScreenDpi = App.Dpi > 0 ? App.Dpi : DefaultDpi;
        App.TargetFrameRate = AppSetting.GameFrameRate;
        UseCulture();
        if (AdsManager.Instance is { } ads) ads.GameName = $"{AppSetting.MineGameName},{AppSetting.mineGameModelName}";
        DecideLog();
        ResourceCollection.Load()?.CheckDomainGroup();
    }

    static void DecideLog()
    {
        // Release builds log only if an SDKToolManager exists and allows it; other builds always
        // do.
        var show = !GlobalData.IsReleaseVersion || SDKToolManager.Instance is { } tools && tools.IsSupportLogStatic();
        CLog.SetIsShowLog(show);
        if (!show || !GlobalData.IsReleaseVersion) return;
        SDKToolManager.Instance?.ShowToast("警告：正式包开启了日志");
        ReportManager.Instance?.ReportGMLogOpen();
    }
}
