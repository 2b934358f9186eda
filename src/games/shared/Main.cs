namespace GameCollection;

/// <summary>
/// Starts the program from the first scene, and exists until the program ends. Loads the stored settings, sets the languages of this build, and starts a game
/// or opens the scene in which the player chooses one.
/// </summary>
public sealed class Main : Component
{
    [KnownOutside] public const string MineGameMainScene = GameConst.MineGameMainScene;

    public string ChoiseGameScene = "SampleScene";
    /// <summary>
    /// Whether the program starts a game at once instead of showing the menu. It starts the stored game, or <see cref="DefaultGame"/> (which is then stored) if
    /// there is none.
    /// </summary>
    public bool JumpChoiseGame;
    public string DefaultGame = "";
    public LocalELangLibrary langLibrary = LocalELangLibrary.ZH_CN;
    public ELangType appDefaultLangType = ELangType.ZH_CN;

    protected override void OnCreated()
    {
        UserDataPrefs.OnInit();
        Object.KeepAcrossScenes();
    }

    /// <summary>Saves the latest settings, and what the last game couldn't save, if the player closes the program on the first screen.</summary>
    protected override void OnQuit()
    {
        UserDataPrefs.OnSave();
        UnsavedFiles.TryWriteAll();
    }

    protected override void OnStart()
    {
        (GlobalData.appDefaultLangType, GlobalData.localELangLibrary) = (appDefaultLangType, langLibrary);
        LangModule.GetAPPLangType(langLibrary, appDefaultLangType);
        GameFrameEntry.FirstScreenName = ChoiseGameScene;
        if (JumpChoiseGame && TryStartChosenGame()) return;
        GameFrameEntry.GameMenuSceneName = ChoiseGameScene;
        Scenes.Load(ChoiseGameScene);
    }

    /// <summary>Starts the stored game or the default one. Returns false, and stores nothing, if the program doesn't contain that game.</summary>
    bool TryStartChosenGame()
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
