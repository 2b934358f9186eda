/*
 * Drives the whole app without a window: the constructor starts a HeadlessGame on a temporary data
 * folder and steps it until the scene of the game choice is active. StartGame and LeaveGame then
 * move between that scene and a game, and both wait for a condition and run 60 more frames. What
 * the tests check is static state such as Scenes.Active, SmallGame.Running and GameFrameEntry,
 * which the frames change. Nothing proceeds between calls that step the game.
 */
using GameCollection;

namespace Tests.Framework.Core;

/// <summary>Tests the real way from the first scene into a game and back to the first scene.</summary>
public sealed class StartUpTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test, so each one gets its own empty folder.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("start-up").FullName;
    /// <summary>
    /// Not readonly, because one test replaces the game by one with another data folder.
    /// </summary>
    HeadlessGame game;

    public StartUpTests()
    {
        PackedGames.EnsurePacked();
        game = new(GameApp.CreateOptions(folder));
        WaitForFirstScreen();
    }

    void WaitForFirstScreen()
    {
        Assert.True(game.StepUntil(IsChoosing));
    }

    public void Dispose()
    {
        // The game ends first, so that it no longer uses the folder when that is deleted.
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static bool IsChoosing() => Scenes.Active.Name == "SampleScene";

    void StartGame(string name)
    {
        GameFrameEntry.StartGame(name, Scenes.Active.Name);
        Assert.True(game.StepUntil(() => SmallGame.Running != null));
        // The 60 frames let the game get going: a test expects more than 50 counted frames right
        // after this method.
        game.Step(60);
    }

    void LeaveGame()
    {
        GameFrameEntry.BackToGameGameMenu();
        Assert.True(game.StepUntil(IsChoosing));
        game.Step(60);
    }

    [Fact]
    public void A_chosen_game_starts_runs_and_returns_to_the_choice_of_games()
    {
        StartGame("small_game");
        Assert.Equal("small_game", AppSetting.MineGameName);
        Assert.True(SmallGame.Running!.Frames > 50);
        // Although more than 50 frames have run, the text holds "updata" once, so it shows the
        // order of the phases and not the number of updates.
        Assert.Equal("init updata ", SmallControl.I.Calls);

        LeaveGame();
        Assert.Null(SmallGame.Running);
        Assert.Equal("init updata dispose ", SmallControl.I.Calls);
        Assert.Empty(GameFrameEntry.GetAllModule());
    }

    [Fact]
    public void A_running_game_allocates_no_memory()
    {
        StartGame("small_game");
        // The 60 frames of StartGame come before the measurement, so memory that is allocated once
        // at the start doesn't count.
        Assert.Equal(0, Garbage.CountBytes(() => game.Step(100)));
    }

    [Fact]
    public void Leaving_a_paused_game_ends_its_pause()
    {
        StartGame("small_game");
        GameFrameEntry.PauseGame(true, true);
        // The pause is still on here, so the way back has to work during a pause too.
        LeaveGame();
        Assert.False(GameFrameEntry.IsPauseGame());
        Assert.Equal(1, Clock.TimeScale);
    }

    [Fact]
    public void A_game_that_the_platform_requests_replaces_the_running_one()
    {
        StartGame("small_game");
        var before = SmallGame.Running;
        KVNSDK.NativeMessages.SendMessage("showEngineGame", """{"gameName":"other_game"}""");
        // Running can be null during the change, so the condition asks for an instance that is
        // neither null nor the old one.
        Assert.True(game.StepUntil(() => SmallGame.Running != null && SmallGame.Running != before));
        Assert.Equal("other_game", AppSetting.MineGameName);
        LeaveGame();
    }

    [Fact]
    public void Without_a_writable_data_folder_the_game_logs_it_and_runs()
    {
        // Ends the game of the constructor before a second one starts; Dispose later ends the
        // second one.
        game.Dispose();
        using var log = new LogLines();
        // A file stands where the data folder needs a directory, so "file/below" can't be created,
        // whatever rights the user has.
        File.WriteAllText(folder + "/file", "");
        game = new(GameApp.CreateOptions(folder + "/file/below"));
        WaitForFirstScreen();
        StartGame("small_game");
        LeaveGame();
        // Exactly one such line may appear, although a game was started and left in between.
        Assert.Single(log, line => line.StartsWith("No files can be saved"));
    }

    [Fact]
    public void Pressing_two_games_at_once_starts_only_one()
    {
        Scenes.Define("TwoCards", _ => BuildCards());
        Scenes.Load("TwoCards");
        game.Step(60);
        var leavings = 0;
        MsgDispatcher.AddEventListener(GlobalEventType.ReadyExitGame, _ => leavings++);
        // Both fingers press in one frame and release before the next one, so both buttons can
        // report a click before the scene changes.
        for (var finger = 0; finger < 2; finger++) game.Touch.Press(ScriptedInput.GetScreenPosition(Scenes.Find("card" + finger)!), finger);
        game.Step();
        for (var finger = 0; finger < 2; finger++) game.Touch.Release(ScriptedInput.GetScreenPosition(Scenes.Find("card" + finger)!), finger);
        Assert.True(game.StepUntil(() => SmallGame.Running != null));
        var running = SmallGame.Running;
        // Gives a second start 120 frames to show up; it would replace the running instance or
        // raise the count of leavings.
        game.Step(120);
        Assert.Same(running, SmallGame.Running);
        Assert.Equal(1, leavings);
        // Either card may win, so only the common ending of both names is checked.
        Assert.EndsWith("_game", AppSetting.MineGameName);

        GameFrameEntry.BackToGameGameMenu();
        Assert.True(game.StepUntil(() => Scenes.Active.Name == "TwoCards"));
    }

    static void BuildCards()
    {
        new SceneObject("events").Add<EventSystem>();
        var canvas = new SceneObject("canvas").Add<Canvas>();
        canvas.Kind = CanvasKind.Overlay;
        canvas.Object.Add<HitTester>();
        for (var i = 0; i < 2; i++)
        {
            // Created inactive so that the entry has its fields set before SetActive(true) brings
            // it to life.
            var card = new SceneObject("card" + i, canvas.Object, active: false);
            card.Add<Image>();
            card.Add<Button>();
            card.RectTransform!.AnchoredPosition = new(200 * i, 0);
            var entry = card.Add<EngineMineGameEntry>();
            (entry.isSelf, entry.mineGameName) = (true, i == 0 ? "small_game" : "other_game");
            card.SetActive(true);
        }
    }

    [Fact]
    public void Playing_ten_games_leaks_no_objects_handlers_or_memory()
    {
        // The first ten games fill caches and other memory that stays, so the comparison starts
        // after them.
        Play(10);
        var before = Count();
        // The highest value makes the loop run at least once; it ends at the first round that
        // grows by 400,000 bytes or less.
        var growth = long.MaxValue;
        // A leak grows in every round. Other memory, for example of background work that earlier tests have started, only grows in one.
        for (var round = 0; round < 3 && growth > 400_000; round++)
        {
            Play(10);
            var after = Count();
            // Setting Bytes to 0 on both sides leaves objects and handlers, which must match
            // exactly in every round.
            Assert.Equal(before with { Bytes = 0 }, after with { Bytes = 0 });
            growth = after.Bytes - before.Bytes;
            before = after;
        }
        // Measured over 90 games, the used memory varies by 200,000 bytes and doesn't grow.
        Assert.InRange(growth, long.MinValue, 400_000);
    }

    void Play(int games)
    {
        for (var i = 0; i < games; i++)
        {
            StartGame(i % 2 == 0 ? "small_game" : "other_game");
            LeaveGame();
        }
    }

    record struct Rest(int Objects, int Handlers, long Bytes);

    static Rest Count()
    {
        // Inactive components count too, otherwise hidden leftovers of a game would go unnoticed.
        var objects = Scenes.FindAllComponents<Component>(inactiveToo: true).Count;
        return new(objects, MsgDispatcher.HandlerCount, GC.GetTotalMemory(forceFullCollection: true));
    }
}
