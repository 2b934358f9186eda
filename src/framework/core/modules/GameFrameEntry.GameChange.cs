namespace GameFramework;

// Changes from one game to another. This always loads the start-up scene first.
public static partial class GameFrameEntry
{
    const int ThisEngine = 1;

    static int leaveRequests;

    public static string GameMenuSceneName { get; set; } = "";
    /// <summary>The scene to return to if a game can't be started and <see cref="GameMenuSceneName"/> is empty.</summary>
    public static string FirstScreenName { get; set; } = "";
    /// <summary>Whether the start-up scene returns to the games' menu instead of starting a game.</summary>
    public static bool IsGoGameMenu { get; private set; }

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
}
