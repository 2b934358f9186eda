namespace GameCollection;

/// <summary>
/// Stands in the first scene and lives as long as the program: opens the stored settings, tells the
/// languages of the build, and starts a game or opens the scene in which one is chosen.
/// </summary>
public sealed class Main : Component
{
    public const string MineGameMainScene = GameConst.MineGameMainScene;

    public string ChoiseGameScene = "SampleScene";
    /// <summary>Starts a game at once: the stored one, else <see cref="DefaultGame"/>, which is stored then.</summary>
    public bool JumpChoiseGame;
    public string DefaultGame = "";
    public LocalELangLibrary langLibrary = LocalELangLibrary.ZH_CN;
    public ELangType appDefaultLangType = ELangType.ZH_CN;

    protected override void OnCreated()
    {
        UserDataPrefs.OnInit();
        Object.KeepAcrossScenes();
    }

    protected override void OnStart()
    {
        (GlobalData.appDefaultLangType, GlobalData.localELangLibrary) = (appDefaultLangType, langLibrary);
        LangModule.GetAPPLangType(langLibrary, appDefaultLangType);
        if (JumpChoiseGame)
        {
            GameFrameEntry.StartGame(ChooseGame(), "");
            return;
        }
        GameFrameEntry.GameMenuSceneName = ChoiseGameScene;
        Scenes.Load(ChoiseGameScene);
    }

    string ChooseGame()
    {
        var stored = GlobalData.MineGameMainGame;
        if (stored.Length > 0)
        {
            Log.Info("启动本地存储的主玩发=" + stored);
            return stored;
        }
        Log.Info("本地没有存储主玩发,启动默认值=" + DefaultGame);
        return GlobalData.MineGameMainGame = DefaultGame;
    }
}
