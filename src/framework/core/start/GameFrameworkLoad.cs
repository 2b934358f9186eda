namespace GameFramework;

/// <summary>
/// The scene between games: ends the modules of the last one, then goes to the menu or brings the modules
/// of the next one up, one a frame, and enters its main scene.
/// </summary>
public sealed class GameFrameworkLoad : Component
{
    public const string SceneName = "GameFrameworkLoad";

    /// <summary>The first time without a game the SDK asks by itself.</summary>
    static bool isFirstEnter = true;

    Queue<GameFrameModule> waiting = [];
    GameFrameModule? current;
    bool isInitializing, mayGoOn;

    static GameFrameworkLoad() => App.Exited += () => isFirstEnter = true;

    internal static void DefineScene() => Scenes.Define(SceneName, _ => new SceneObject(SceneName).Add<GameFrameworkLoad>());

    protected override void OnCreated() => GameFrameEntry.HaveModule<UIModule>()?.CloseAllNow();

    protected override void OnStart()
    {
        KVNSDKManager.Instance.AdddStartGameAction(StartRequested);
        CLog.Log("进入到GameFrameworkLoad场景");
        GameFrameEntry.Shutdown();
        // The last game may have been left in its pause.
        GameFrameEntry.PauseGame(false, withTimeScale: true);
        var isGame = GlobalData.MineAppName != GlobalData.NoGame;
        if (GameFrameEntry.IsGoGameMenu) EnterMenu(ofOurs: isGame);
        else if (isGame) StartEngineGame();
        else if (isFirstEnter) isFirstEnter = false;
        else SDKToolManager.Instance?.ShowUnionGameStatic(GlobalData.EngineType, GlobalData.GameName);
    }

    /// <summary>The platform asks for a game: here, or long after this scene, when another one runs.</summary>
    void StartRequested(string name)
    {
        if (!IsAlive)
        {
            GameFrameEntry.StartGame(name, "");
            return;
        }
        GlobalData.MineAppName = name;
        StartEngineGame();
    }

    static void EnterMenu(bool ofOurs)
    {
        if (!ofOurs) SDKToolManager.Instance?.GoUnionGameHomeStatic();
        else if (GameFrameEntry.GameMenuSceneName.Length > 0) Scenes.Load(GameFrameEntry.GameMenuSceneName);
        else CLog.Error("游戏菜单场景是空的");
    }

    void StartEngineGame()
    {
        try { PrepareModules(); }
        catch (Exception failure)
        {
            Log.Error(failure);
            GiveUp();
        }
    }

    void PrepareModules()
    {
        AppSetting.MineGameName = GlobalData.MineAppName;
        GameFrameEntry.GetModule<VersionMondule>();
        IContentLoader.Current.GetModules();
        waiting = GameFrameEntry.GetAllModule();
        (isInitializing, mayGoOn) = (true, false);
        InitializeNext();
    }

    void InitializeNext()
    {
        var module = current = waiting.Dequeue();
        // After a second start request an earlier module may still answer for the first one.
        GameFrameEntry.Initialize(module, () => mayGoOn |= module == current, GameStartEntry.ContentArgs);
    }

    protected override void OnFrame()
    {
        if (!isInitializing || !mayGoOn) return;
        mayGoOn = false;
        if (waiting.Count > 0)
        {
            InitializeNext();
            return;
        }
        isInitializing = false;
        EnterGame();
    }

    static void EnterGame()
    {
        CLog.Log("模块Initialize完成");
        GameFrameEntry.Start();
        IContentLoader.Current.LoadScene(GameConst.MineGameMainScene, LeaveWithoutScene);
    }

    /// <summary>The player isn't left in the dark when the game's content is damaged.</summary>
    static void LeaveWithoutScene()
    {
        if (Scenes.Active.Name != GameConst.MineGameMainScene) GiveUp();
    }

    /// <summary>Back to the first screen, from a game that can't be started.</summary>
    internal static void GiveUp()
    {
        SDKToolManager.Instance?.ShowToast(GameFrameWorkLang.Get("GF.GameDataError"));
        if (GameFrameEntry.GameMenuSceneName.Length == 0) GameFrameEntry.GameMenuSceneName = GameFrameEntry.FirstScreenName;
        GameFrameEntry.BackToGameGameMenu();
    }
}
