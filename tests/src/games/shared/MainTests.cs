/*
 * Tests how the Main component decides what to open when the program starts: the stored game, the
 * default game or the scene with the choice of games. Each test runs a headless game on its own
 * temporary folder, stores settings, adds a configured Main and steps until the decision shows in
 * GlobalData or the active scene. Two further tests cover saving at the end of the program and an
 * entry without a button.
 */
using GameCollection;

namespace Tests.Games.Shared;

public sealed class MainTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("main").FullName;
    readonly HeadlessGame game;

    public MainTests() => game = new(new() { DataFolder = folder, BeforeFirstScene = APPInfo.InitializeApp });

    public void Dispose()
    {
        // The game must end first, since it may still write to the folder that is deleted next.
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static void Add(Action<Main> set)
    {
        // Created inactive so that the fields are set before Main wakes up; on an active object it
        // would start with default values.
        var host = new SceneObject("Main", active: false);
        set(host.Add<Main>());
        host.SetActive(true);
    }

    [Theory]
    [InlineData("", "Proj_rivo")]
    [InlineData("Proj_serka", "Proj_serka")]
    public void The_stored_game_starts_or_else_the_default_game_which_is_then_stored(string stored, string started)
    {
        // The preferences must be loaded before a game is stored in them, and both must happen
        // before Main reads the value.
        UserDataPrefs.OnInit();
        GlobalData.MineGameMainGame = stored;
        Add(main => (main.JumpChoiseGame, main.DefaultGame) = (true, "Proj_rivo"));
        Assert.True(game.StepUntil(() => GlobalData.MineAppName == started));
        Assert.Equal(started, GlobalData.MineGameMainGame);
        Assert.Equal("", GameFrameEntry.GameMenuSceneName);
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("", "Proj_unknown")]
    [InlineData("Proj_gone", "Proj_rivo")]
    public void If_the_game_does_not_exist_the_choice_of_games_opens(string stored, string byDefault)
    {
        UserDataPrefs.OnInit();
        GlobalData.MineGameMainGame = stored;
        Scenes.Define("Choice", _ => { });
        Add(main => (main.ChoiseGameScene, main.JumpChoiseGame, main.DefaultGame) = ("Choice", true, byDefault));
        game.Step(3);
        // A missing game, whether stored or default, leads to the choice. The stored name stays as
        // it was: the default only replaces it when that game really starts.
        Assert.Equal(("Choice", "Choice", stored), (Scenes.Active.Name, GameFrameEntry.GameMenuSceneName, GlobalData.MineGameMainGame));
    }

    [Fact]
    public void Normally_the_choice_of_games_opens_and_becomes_the_menu()
    {
        Scenes.Define("Choice", _ => { });
        Add(main => (main.ChoiseGameScene, main.langLibrary, main.appDefaultLangType) = ("Choice", LocalELangLibrary.EN, ELangType.EN));
        game.Step(3);
        Assert.Equal("Choice", Scenes.Active.Name);
        Assert.Equal("Choice", GameFrameEntry.GameMenuSceneName);
        Assert.Equal((ELangType.EN, LocalELangLibrary.EN), (GlobalData.appDefaultLangType, GlobalData.localELangLibrary));
        Assert.NotNull(Scenes.Find("Main"));
    }

    [Fact]
    public void A_setting_is_saved_if_the_program_ends_right_after_its_change()
    {
        Scenes.Define("Choice", static _ => { });
        Add(static main => main.ChoiseGameScene = "Choice");
        game.Step(3);
        UserDataPrefs.SetInt("Choice", 7);
        // No frame runs between the change and the end, so saving cannot depend on a later step.
        // The test's own Dispose ends this game a second time, which must do no harm.
        game.Dispose();
        using var next = new HeadlessGame(new() { DataFolder = folder, BeforeFirstScene = UserDataPrefs.OnInit });
        Assert.Equal(7, UserDataPrefs.GetInt("Choice"));
    }

    [Fact]
    public void An_entry_without_a_button_logs_a_warning_and_starts_nothing()
    {
        using var log = new LogLines();
        // The object has a game name but no button. After 60 frames there must be exactly one
        // warning, not one per frame.
        new SceneObject("entry").Add<EngineMineGameEntry>().mineGameName = "Game";
        game.Step(60);
        Assert.Single(log, "游戏入口的按钮未找到");
        Assert.Equal(GlobalData.NoGame, GlobalData.MineAppName);
    }
}
