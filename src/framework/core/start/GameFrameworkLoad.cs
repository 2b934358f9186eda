namespace GameFramework;

/// <summary>
/// Changes from one game to another, in a scene of its own. Shuts down the modules of the last game. Then either loads the menu, or
/// initialises the modules of the next game, one per frame, and loads its main scene.
/// </summary>
public sealed class GameFrameworkLoad : Component
{
    public const string SceneName = "GameFrameworkLoad";

    /// <summary>
    /// True until this scene is loaded without a chosen game for the first time. It then only waits, because the SDK requests a game by itself.
    /// </summary>
    static bool isFirstEnter = true;

    int startRequests;

    static GameFrameworkLoad() => App.Exited += () => isFirstEnter = true;

    internal static void DefineScene() => Scenes.Define(SceneName, _ => new SceneObject(SceneName).Add<GameFrameworkLoad>());

    protected override void OnCreated() => GameFrameEntry.HaveModule<UIModule>()?.CloseAllNow();

    protected override void OnStart()
    {
        KVNSDKManager.Instance.AdddStartGameAction(OnStartRequested);
        CLog.Log("进入到GameFrameworkLoad场景");
        GameFrameEntry.Shutdown();
        // Resume time, because the player may have left the last game while it was paused.
        GameFrameEntry.PauseGame(false, withTimeScale: true);
        var isGame = GlobalData.MineAppName != GlobalData.NoGame;
        if (GameFrameEntry.IsGoGameMenu) LoadMenu(isOwn: isGame);
        else if (isGame) StartEngineGame();
        else if (isFirstEnter) isFirstEnter = false;
        else SDKToolManager.Instance?.ShowUnionGameStatic(GlobalData.EngineType, GlobalData.GameName);
    }

    /// <summary>Starts the game that the platform requests. This can also happen long after this scene was left, while another game is running.</summary>
    void OnStartRequested(string name)
    {
        if (!IsAlive)
        {
            GameFrameEntry.StartGame(name, "");
            return;
        }
        GlobalData.MineAppName = name;
        StartEngineGame();
    }

    /// <summary>Loads this program's menu of games if <paramref name="isOwn"/> is true, otherwise that of the platform.</summary>
    static void LoadMenu(bool isOwn)
    {
        if (!isOwn) SDKToolManager.Instance?.GoUnionGameHomeStatic();
        else if (GameFrameEntry.GameMenuSceneName.Length > 0) Scenes.Load(GameFrameEntry.GameMenuSceneName);
        else CLog.Error("游戏菜单场景是空的");
    }

    /// <summary>Initialises the modules of the game, one per frame, and loads its main scene. A later request replaces this one.</summary>
    async void StartEngineGame()
    {
        var request = ++startRequests;
        try
        {
            AppSetting.MineGameName = GlobalData.MineAppName;
            GameFrameEntry.GetModule<VersionMondule>();
            IContentLoader.Current.GetModules();
            foreach (var module in GameFrameEntry.GetAllModule())
            {
                var isReady = false;
                GameFrameEntry.Initialize(module, () => isReady = true, GameStartEntry.ContentArgs);
                await Wait.Until(() => isReady || request != startRequests, this);
                if (request != startRequests) return;
            }
            CLog.Log("模块Initialize完成");
            GameFrameEntry.Start();
            IContentLoader.Current.LoadScene(GameConst.MineGameMainScene, ReturnIfSceneMissing);
        }
        catch (Exception failure)
        {
            Log.Error(failure);
            ReturnToFirstScreenWithError();
        }
    }

    /// <summary>Returns to the first screen if the game's main scene couldn't be loaded, because the player would otherwise see a black screen.</summary>
    static void ReturnIfSceneMissing()
    {
        if (Scenes.Active.Name != GameConst.MineGameMainScene) ReturnToFirstScreenWithError();
    }

    /// <summary>Shows the player that the game can't be started, and returns to the first screen.</summary>
    internal static void ReturnToFirstScreenWithError()
    {
        SDKToolManager.Instance?.ShowToast(GameFrameWorkLang.Get("GF.GameDataError"));
        if (GameFrameEntry.GameMenuSceneName.Length == 0) GameFrameEntry.GameMenuSceneName = GameFrameEntry.FirstScreenName;
        GameFrameEntry.BackToGameGameMenu();
    }
}
