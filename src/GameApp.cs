using GameCollection;

/// <summary>Checks the game's files and creates the options with which the engine starts the game, with or without a window.</summary>
static class GameApp
{
    const string FirstScene = "Main";

    /// <summary>Returns whether the built content exists. If it is missing, shows an error, because the game can't start.</summary>
    public static bool CheckContentExists()
    {
        if (Directory.Exists(Path.Combine(App.BuiltContentFolder, "builtin"))) return true;
        StartError.Report($"The game's files are missing in '{App.BuiltContentFolder}'. Please build or install it again.");
        return false;
    }

    /// <summary>Creates the start options. <paramref name="devices"/>: additional input devices, such as a script that plays in the real window.</summary>
    public static GameOptions CreateOptions(string? dataFolder = null, params IInputDevice[] devices) => new()
    {
        Title = "Toy Battles",
        Icon = "Textures/AppIcon",
        FirstScene = FirstScene,
        DataFolder = dataFolder,
        Devices = devices,
        Components = ComponentListAttribute.CreateLists(typeof(GameApp).Assembly),
        BeforeFirstScene = InitializeFramework,
    };

    static void InitializeFramework()
    {
        GameFrameEntry.SetEnglishCulture();
        // A default name: the framework needs one for its folders before the player has chosen a game.
        AppSetting.MineGameName = "ToyBattles";
        APPInfo.InitializeApp();
        Scenes.Define(FirstScene, _ => CreateMainObject());
    }

    static void CreateMainObject()
    {
        // The object stays inactive until all fields are set, because activating it calls the component's OnCreated.
        var host = new SceneObject("Main", active: false);
        var main = host.Add<Main>();
        main.langLibrary = LocalELangLibrary.ZH_CN | LocalELangLibrary.EN;
        main.appDefaultLangType = ELangType.EN;
        host.SetActive(true);
    }
}
