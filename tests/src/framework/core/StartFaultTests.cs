/*
 * Runs the whole app without a display and lets SmallGame fail at chosen points, through
 * FailingMethod or BeforeTables. The constructor waits for the first screen, StartGame enters a
 * game and waits until it is visible, and WaitForFirstScreen checks that nothing of the game
 * remains. The log is collected because a fault must be reported there as well as survived.
 * SmallGame keeps its switches in static members, which are reset when the app exits.
 */
using GameCollection;

namespace Tests.Framework.Core;

/// <summary>After any fault in a game, the player must return to the first screen and be able to start the next game.</summary>
public sealed class StartFaultTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("start-fault").FullName;
    readonly HeadlessGame game;
    readonly LogLines log = new();

    public StartFaultTests()
    {
        PackedGames.EnsurePacked();
        game = new(GameApp.CreateOptions(folder));
        Assert.True(game.StepUntil(IsChoosing));
    }

    public void Dispose()
    {
        log.Dispose();
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static bool IsChoosing() => Scenes.Active.Name == "SampleScene";
    static bool IsFadedIn() => TransitionAnima.Darkness == 0;

    /// <summary>
    /// SmallGame sets Running before it shows the transition, so the wait also needs the fade to be
    /// over.
    /// </summary>
    void StartGame(string name = "small_game")
    {
        GameFrameEntry.StartGame(name, Scenes.Active.Name);
        Assert.True(game.StepUntil(() => SmallGame.Running != null && IsFadedIn()));
    }

    /// <summary>
    /// The scene alone is not enough: a module, a start object or the EnterGame flag left behind
    /// would disturb the next start.
    /// </summary>
    void WaitForFirstScreen()
    {
        Assert.True(game.StepUntil(() => IsChoosing() && IsFadedIn(), 10));
        Assert.Empty(GameFrameEntry.GetAllModule());
        Assert.Empty(Scenes.FindAllComponents<GameStartEntry>());
        Assert.False(GameStartEntry.EnterGame);
    }

    [Theory]
    [InlineData("InitPatchManager")]
    [InlineData("InitConfig")]
    [InlineData("RegisterProcedure")]
    [InlineData("RegisterLogicCtr")]
    [InlineData("OnInit")]
    [InlineData("StartGame")]
    public void A_game_that_fails_to_start_returns_to_the_first_screen(string hook)
    {
        // A complete round comes first, so the failing start also meets whatever an earlier game
        // has left behind.
        StartGame();
        GameFrameEntry.BackToGameGameMenu();
        Assert.True(game.StepUntil(() => IsChoosing() && IsFadedIn()));

        SmallGame.FailingMethod = hook;
        GameFrameEntry.StartGame("small_game", Scenes.Active.Name);
        // Right after the request the first screen is still active, and WaitForFirstScreen could
        // succeed before anything has failed. Waiting for the log line rules that out.
        Assert.True(game.StepUntil(() => log.Exists(line => line.Contains(hook + " failed"))));
        WaitForFirstScreen();
        SmallGame.FailingMethod = null;
        StartGame();
    }

    [Theory]
    [InlineData("Leave")]
    [InlineData("SaveGame")]
    [InlineData("OnDispose")]
    public void A_game_whose_exit_fails_is_ended_anyway(string hook)
    {
        StartGame();
        var others = 0;
        // When Leave fails, SmallGame never sends ExitGame itself, so the framework has to do it.
        // In the other cases Leave has sent it already, and the count of 1 shows that it is not
        // sent twice.
        MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, _ => others++);
        SmallGame.FailingMethod = hook;
        GameFrameEntry.BackToGameGameMenu();
        WaitForFirstScreen();
        Assert.Contains(log, line => line.Contains(hook + " failed"));
        Assert.Equal(1, others);
        // OnDispose writes its word before it throws, so the text is the same in all three cases.
        // Repeated updates are written once.
        Assert.Equal("init updata dispose ", SmallControl.I.Calls);
        StartGame();
    }

    [Fact]
    public void Leaving_a_game_in_any_frame_of_its_start_returns_to_the_first_screen()
    {
        // Each round leaves one frame later than the one before, after 0, 1, 2 and more frames,
        // until a round gets as far as a visible game. This covers every frame of the start.
        for (var (frames, hasStarted) = (0, false); !hasStarted; frames++)
        {
            GameFrameEntry.StartGame("small_game", Scenes.Active.Name);
            game.Step(frames);
            hasStarted = SmallGame.Running != null && IsFadedIn();
            GameFrameEntry.BackToGameGameMenu();
            WaitForFirstScreen();
            // A part of the start that was not cancelled could still open the game later, so the
            // first screen is checked again after 60 more frames.
            game.Step(60);
            WaitForFirstScreen();
            // The one message allowed here says that a module was not initialized and is therefore
            // not shut down, which is normal when a start is cut short.
            Assert.DoesNotContain(log, static line => !line.EndsWith("模块没有初始化，不进行Shutdown操作"));
        }
    }

    [Fact]
    public void A_cancelled_task_of_the_game_ends_its_start_like_any_other_fault()
    {
        // Cancellation is often ignored silently. Here it must be logged and end the start.
        SmallGame.BeforeTables = static () => throw new TaskCanceledException("cancelled");
        GameFrameEntry.StartGame("small_game", Scenes.Active.Name);
        Assert.True(game.StepUntil(() => log.Exists(static line => line.Contains("cancelled"))));
        WaitForFirstScreen();
    }

    [Fact]
    public void A_game_without_its_tables_returns_to_the_first_screen()
    {
        var tables = Path.Combine(App.ContentFolder, "empty_game");
        GameFrameEntry.StartGame("empty_game", Scenes.Active.Name);
        game.Step(120);
        WaitForFirstScreen();
        // Makes sure that the game really has no table folder, as the test would prove nothing
        // otherwise.
        Assert.False(Directory.Exists(tables));
    }

    [Fact]
    public void Texts_can_be_requested_before_the_tables_are_loaded_in_every_game()
    {
        var text = "";
        // Without tables the module returns the key itself, so the expected text is "Early".
        SmallGame.BeforeTables = () => text = GameFrameEntry.GetModule<LangModule>().Get("Early");
        for (var i = 0; i < 2; i++)
        {
            // The text is cleared in each round, so that the result of the first cannot hide a
            // failure in the second.
            text = "";
            StartGame();
            Assert.Equal("Early", text);
            GameFrameEntry.BackToGameGameMenu();
            WaitForFirstScreen();
        }
    }

    [Fact]
    public void SaveGame_is_called_when_the_focus_is_lost_and_at_the_games_end()
    {
        StartGame();
        // With automatic saving on, losing the focus saves once. Leaving the game saves again,
        // which makes two.
        Scenes.FindAllComponents<GameStartEntry>()[0].m_AutoSaveData = true;
        HookList.RunFocusHooks(false);
        Assert.Equal(1, SmallGame.Saves);
        GameFrameEntry.BackToGameGameMenu();
        WaitForFirstScreen();
        Assert.Equal(2, SmallGame.Saves);
    }

    [Fact]
    public void Escape_lets_the_player_leave_or_continue_the_game()
    {
        StartGame();
        var running = SmallGame.Running;
        PressEscape();
        game.Tap(Scenes.Find("BtnStay")!);
        game.Step(30);
        // It must be the same object: a game that was ended and started again would also be
        // running.
        Assert.Same(running, SmallGame.Running);
        Assert.Null(Scenes.Find("LeaveGame"));
        PressEscape();
        game.Tap(Scenes.Find("BtnGames")!);
        WaitForFirstScreen();
        // The exit dialog must still open on the first screen after the leave dialog has been used
        // in a game.
        SDKToolManager.Instance!.ShowExitDialog();
        game.Step(30);
        Assert.NotNull(Scenes.Find("BtnTrue"));
    }

    void PressEscape()
    {
        game.Touch.PressAndReleaseKey(Key.Escape);
        game.Step(30);
        // Fails here if the dialog did not open, and not later when a button is tapped that does
        // not exist.
        Assert.NotNull(Scenes.Find("BtnStay"));
    }
}
