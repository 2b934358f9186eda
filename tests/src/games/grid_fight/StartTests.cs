using CommonGameModule;
using Proj_serka;
using Proj_serka.Home;

namespace Tests.Games.GridFight;

/// <summary>The way into the game, what it keeps, and the way out.</summary>
public sealed class StartTests : IDisposable
{
    const string Game = nameof(Proj_serka);
    const int Counter = 4711;

    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void It_starts_by_its_card_and_comes_back_as_new_every_time()
    {
        var handlers = 0;
        for (var visit = 0; visit < 3; visit++)
        {
            player.Choose(Game);
            player.WaitUntil(static () => GameStartEntry.EnterGame);
            player.Run(1);
            if (visit == 1) handlers = MsgDispatcher.HandlerCount;
            if (visit == 2) Assert.Equal(handlers, MsgDispatcher.HandlerCount);

            var before = ServerTimeModule.GetNowTimestamp();
            player.Run(3);
            Assert.InRange(ServerTimeModule.GetTimeSecond(ServerTimeModule.GetNowTimestamp(), before), 2, 4);

            GameFrameEntry.BackToGameGameMenu();
            player.WaitUntil(static () => Scenes.Active.Name == "SampleScene");
            Assert.False(GameStartEntry.EnterGame);
        }
    }

    [Fact]
    public void Who_goes_on_to_the_other_game_still_finds_back_to_the_first_screen()
    {
        player.Choose(Game);
        player.WaitFor<Proj_serka.Battle.GameUI>();
        player.Tap("GameUI/btnHome");
        player.WaitUntil(static () => GameStartEntry.EnterGame && AppSetting.MineGameName != Game);
        GameFrameEntry.BackToGameGameMenu();
        player.WaitUntil(static () => Scenes.Active.Name == "SampleScene");
    }

    [Fact]
    public void Closing_the_program_keeps_what_was_counted()
    {
        player.Start(Game);
        player.Run(1);
        GameStatisticsExpansion.AddEventCount(Counter, 3);
        player.Reopen();
        player.Start(Game);
        Assert.Equal(3, GameStatisticsExpansion.EventCount(Counter));
    }

    [Fact]
    public void A_lost_focus_stops_a_fight_and_nothing_else()
    {
        player.Start(Game);
        player.WaitUntil(static () => GameStartEntry.EnterGame);
        LoseFocus();
        Assert.Null(Paused);

        player.WaitFor<Proj_serka.Battle.GameUI>();
        MsgDispatcher.SendMessage(Proj_serka.GlobalEventType.Relax_ChangeGameState, Proj_serka.GameState.GameState.Start);
        MsgDispatcher.SendMessage(Proj_serka.GlobalEventType.GamePause, false);
        Assert.Null(Paused);
        LoseFocus();
        Assert.NotNull(Paused);
        player.WaitFor<PauseUI>();
        App.HasFocus = true;
        HookList.RunFocus(true);
        player.Run(1);
        Assert.NotNull(Paused);
        player.Tap("PauseUI/btnContinue");
        player.Run(0.5f);

        // A question of the platform needs one answer, not two.
        LevelControl.I.Relax_Start();
        HookList.RunFocus(false);
        player.WaitFor<PauseUI>();
        HookList.RunFocus(true);
        player.Run(0.5f);
        Assert.Null(Paused);
        Assert.Equal(1, Clock.TimeScale);

        static void LoseFocus()
        {
            App.HasFocus = false;
            HookList.RunFocus(false);
        }
    }

    static PauseUI? Paused => GameFrameEntry.GetModule<UIModule>().GetUI<PauseUI>();
}
