/*
 * Follows grid-fight from its start to its end: entering by the card, leaving for the first screen
 * or the other game, saving statistics, and pausing on a lost focus. Each test drives its own
 * ScriptedPlayer and waits for GameStartEntry.EnterGame or a window before it goes on, because
 * loading takes several frames. The pause test plays the platform's part by setting App.HasFocus
 * and running the focus hooks.
 */
using CommonGameModule;
using Proj_serka;
using Proj_serka.Home;

namespace Tests.Games.GridFight;

/// <summary>Starting and leaving the game, and the data that it keeps.</summary>
public sealed class StartTests : IDisposable
{
    const string Game = nameof(Proj_serka);
    const int Counter = 4711;

    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void The_game_starts_from_its_card_and_leaves_no_handlers_behind()
    {
        var handlers = 0;
        for (var visit = 0; visit < 3; visit++)
        {
            player.StartGameByCard(Game);
            player.WaitUntil(static () => GameStartEntry.EnterGame);
            player.RunSeconds(1);
            // The second visit is the baseline, not the first, so handlers that are registered
            // once for the whole program don't count as left behind.
            if (visit == 1) handlers = MsgDispatcher.HandlerCount;
            if (visit == 2) Assert.Equal(handlers, MsgDispatcher.HandlerCount);

            var before = ServerTimeModule.GetNowTimestamp();
            player.RunSeconds(3);
            // Timestamps may be cut to whole seconds, so three seconds can be measured as one more
            // or less.
            Assert.InRange(ServerTimeModule.GetTimeSecond(ServerTimeModule.GetNowTimestamp(), before), 2, 4);

            GameFrameEntry.BackToGameGameMenu();
            player.WaitUntil(static () => Scenes.Active.Name == "SampleScene");
            Assert.False(GameStartEntry.EnterGame);
        }
    }

    [Fact]
    public void After_a_change_to_the_other_game_the_player_can_still_return_to_the_first_screen()
    {
        player.StartGameByCard(Game);
        player.WaitFor<Proj_serka.Battle.GameUI>();
        player.Tap("GameUI/btnHome");
        player.Tap("PauseUI/btnHome");
        // EnterGame alone isn't enough, as it is also true for the game being left; the name shows
        // that the change has happened.
        player.WaitUntil(static () => GameStartEntry.EnterGame && AppSetting.MineGameName != Game);
        GameFrameEntry.BackToGameGameMenu();
        player.WaitUntil(static () => Scenes.Active.Name == "SampleScene");
    }

    [Fact]
    public void Statistics_are_saved_when_the_program_is_closed()
    {
        player.Start(Game);
        player.RunSeconds(1);
        GameStatisticsExpansion.AddEventCount(Counter, 3);
        // The counter is never saved explicitly here, so closing the program must do it.
        player.RestartProgram();
        player.Start(Game);
        Assert.Equal(3, GameStatisticsExpansion.EventCount(Counter));
    }

    [Fact]
    public void A_lost_focus_pauses_only_a_running_fight()
    {
        player.Start(Game);
        player.WaitUntil(static () => GameStartEntry.EnterGame);
        LoseFocus();
        Assert.Null(Paused);

        player.WaitFor<Proj_serka.Battle.GameUI>();
        // The messages only announce a started, unpaused fight. That is enough for the focus
        // handler, and no real fight can end in the meantime.
        MsgDispatcher.SendMessage(Proj_serka.GlobalEventType.Relax_ChangeGameState, Proj_serka.GameState.GameState.Start);
        MsgDispatcher.SendMessage(Proj_serka.GlobalEventType.GamePause, false);
        Assert.Null(Paused);
        LoseFocus();
        Assert.NotNull(Paused);
        player.WaitFor<PauseUI>();
        // After a real loss of focus, its return must not continue the fight: the player has to
        // press the button.
        App.HasFocus = true;
        HookList.RunFocusHooks(true);
        player.RunSeconds(1);
        Assert.NotNull(Paused);
        player.Tap("PauseUI/btnContinue");
        player.RunSeconds(0.5f);

        // A dialog of the platform pauses the game while the program keeps the focus. Closing the dialog is enough to continue.
        LevelControl.I.Relax_Start();
        // HasFocus stays true here and only the hook reports a loss. That difference decides
        // whether the pause ends by itself.
        HookList.RunFocusHooks(false);
        player.WaitFor<PauseUI>();
        HookList.RunFocusHooks(true);
        player.RunSeconds(0.5f);
        Assert.Null(Paused);
        Assert.Equal(1, Clock.TimeScale);

        static void LoseFocus()
        {
            App.HasFocus = false;
            HookList.RunFocusHooks(false);
        }
    }

    /// <summary>
    /// Null while no pause window is open.
    /// </summary>
    static PauseUI? Paused => GameFrameEntry.GetModule<UIModule>().GetUI<PauseUI>();
}
