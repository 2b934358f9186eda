using GameCollection;

/// <summary>The application as the engine starts it, in a window or without one.</summary>
static class GameApp
{
    const string FirstScene = "Main";

    /// <summary>Returns whether the content is there, without which nothing starts, and reports it if not.</summary>
    public static bool HasFiles()
    {
        if (Directory.Exists(Path.Combine(App.BuiltContentFolder, "builtin"))) return true;
        StartError.Report($"The game's files are missing in '{App.BuiltContentFolder}'. Please build or install it again.");
        return false;
    }

    /// <summary>Further devices may play along, such as a script in the real window.</summary>
    public static GameOptions Options(string? dataFolder = null, params IInputDevice[] devices) => new()
    {
        Title = "Toy Battles",
        Icon = "Textures/AppIcon",
        FirstScene = FirstScene,
        DataFolder = dataFolder,
        Devices = devices,
        Components = ComponentListAttribute.CreateLists(typeof(GameApp).Assembly),
        BeforeFirstScene = Prepare,
    };

    static void Prepare()
    {
        GameFrameEntry.UseCulture();
        // Until a game has been chosen.
        AppSetting.MineGameName = "ToyBattles";
        APPInfo.InitializeApp();
        Scenes.Define(FirstScene, _ => AddMain());
    }

    static void AddMain()
    {
        // All of it must be set before the component is created.
        var host = new SceneObject("Main", active: false);
        var main = host.Add<Main>();
        main.langLibrary = LocalELangLibrary.ZH_CN | LocalELangLibrary.EN;
        main.appDefaultLangType = ELangType.EN;
        host.SetActive(true);
    }
}
