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
        GameFrameEntry.FirstScreenName = ChoiseGameScene;
        if (JumpChoiseGame && StartChosenGame()) return;
        GameFrameEntry.GameMenuSceneName = ChoiseGameScene;
        Scenes.Load(ChoiseGameScene);
    }

    /// <summary>False when this program has no such game; then nothing is stored either.</summary>
    bool StartChosenGame()
    {
        var stored = GlobalData.MineGameMainGame;
        var game = stored.Length > 0 ? stored : DefaultGame;
        Log.Info((stored.Length > 0 ? "启动本地存储的主玩发=" : "本地没有存储主玩发,启动默认值=") + game);
        if (!Utility.AssemblyUtility.GameTypes.Any(type => type.IsSubclassOf(typeof(IGameStart)) && type.Namespace == game))
        {
            Log.Error($"There is no game '{game}'.");
            return false;
        }
        if (stored.Length == 0) GlobalData.MineGameMainGame = game;
        GameFrameEntry.StartGame(game, "");
        return true;
    }
}
