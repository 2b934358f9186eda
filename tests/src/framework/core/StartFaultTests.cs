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
        game = new(GameApp.Options(folder));
        Assert.True(game.StepUntil(IsChoosing));
    }

    public void Dispose()
    {
        log.Dispose();
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static bool IsChoosing() => Scenes.Active.Name == "SampleScene";
    static bool IsLight() => TransitionAnima.Darkness == 0;

    void Enter(string name = "small_game")
    {
        GameFrameEntry.StartGame(name, Scenes.Active.Name);
        Assert.True(game.StepUntil(() => SmallGame.Running != null && IsLight()));
    }

    void WaitForFirstScreen()
    {
        Assert.True(game.StepUntil(() => IsChoosing() && IsLight(), 10));
        Assert.Empty(GameFrameEntry.GetAllModule());
        Assert.Empty(Scenes.FindAll<GameStartEntry>());
        Assert.False(GameStartEntry.EnterGame);
    }

    [Theory]
    [InlineData("InitPatchManager")]
    [InlineData("InitConfig")]
    [InlineData("RegisterProcedure")]
    [InlineData("RegisterLogicCtr")]
    [InlineData("OnInit")]
    [InlineData("StartGame")]
    public void A_game_that_fails_to_start_gives_way_to_the_first_screen(string hook)
    {
        Enter();
        GameFrameEntry.BackToGameGameMenu();
        Assert.True(game.StepUntil(() => IsChoosing() && IsLight()));

        SmallGame.Failing = hook;
        GameFrameEntry.StartGame("small_game", Scenes.Active.Name);
        Assert.True(game.StepUntil(() => log.Exists(line => line.Contains(hook + " failed"))));
        WaitForFirstScreen();
        SmallGame.Failing = null;
        Enter();
    }

    [Theory]
    [InlineData("Leave")]
    [InlineData("SaveGame")]
    [InlineData("OnDispose")]
    public void A_game_that_fails_to_end_is_ended(string hook)
    {
        Enter();
        var others = 0;
        MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, _ => others++);
        SmallGame.Failing = hook;
        GameFrameEntry.BackToGameGameMenu();
        WaitForFirstScreen();
        Assert.Contains(log, line => line.Contains(hook + " failed"));
        Assert.Equal(1, others);
        Assert.Equal("init updata dispose ", SmallControl.I.Calls);
        Enter();
    }

    [Fact]
    public void A_game_without_its_tables_gives_way_to_the_first_screen()
    {
        var tables = Path.Combine(App.ContentFolder, "empty_game");
        GameFrameEntry.StartGame("empty_game", Scenes.Active.Name);
        game.Step(120);
        WaitForFirstScreen();
        Assert.False(Directory.Exists(tables));
    }

    [Fact]
    public void In_the_second_game_too_a_text_may_be_asked_for_before_the_tables_are_open()
    {
        var text = "";
        SmallGame.Early = () => text = GameFrameEntry.GetModule<LangModule>().Get("Early");
        for (var i = 0; i < 2; i++)
        {
            text = "";
            Enter();
            Assert.Equal("Early", text);
            GameFrameEntry.BackToGameGameMenu();
            WaitForFirstScreen();
        }
    }

    [Fact]
    public void What_a_game_keeps_besides_is_saved_at_a_lost_focus_and_at_its_end()
    {
        Enter();
        Scenes.FindAll<GameStartEntry>()[0].m_AutoSaveData = true;
        HookList.RunFocus(false);
        Assert.Equal(1, SmallGame.Saves);
        GameFrameEntry.BackToGameGameMenu();
        WaitForFirstScreen();
        Assert.Equal(2, SmallGame.Saves);
    }

    [Fact]
    public void Escape_in_a_game_leads_to_the_first_screen_or_back_to_the_game()
    {
        Enter();
        var running = SmallGame.Running;
        Ask();
        game.Tap(Scenes.Find("BtnStay")!);
        game.Step(30);
        Assert.Same(running, SmallGame.Running);
        Assert.Null(Scenes.Find("LeaveGame"));
        Ask();
        game.Tap(Scenes.Find("BtnGames")!);
        WaitForFirstScreen();
        SDKToolManager.Instance!.ShowExitDialog();
        game.Step(30);
        Assert.NotNull(Scenes.Find("BtnTrue"));
    }

    void Ask()
    {
        game.Touch.PressKey(Key.Escape);
        game.Step(30);
        Assert.NotNull(Scenes.Find("BtnStay"));
    }
}
