/*
 * Checks that the game can be entered and left repeatedly, and that a save survives the sudden end
 * of the program. Both tests wait for IsPlaying before they look at anything, since starting takes
 * several frames.
 */
using Proj_rivo;

namespace Tests.Games.StarConquest;

public sealed class StartTests : IDisposable
{
    const string Game = nameof(Proj_rivo);

    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// EnterGame is tested first, so the procedure module is not asked before the game has been
    /// entered.
    /// </summary>
    static bool IsPlaying =>
        GameStartEntry.EnterGame && GameFrameEntry.GetModule<ProcedureManager>().CurrentProcedure is ProcedureStarGame && Scenes.Active.Name == "GamePlay";

    [Fact]
    public void The_game_starts_from_the_menu_and_removes_its_event_handlers()
    {
        var handlers = 0;
        for (var visit = 0; visit < 3; visit++)
        {
            player.StartGameByCard(Game);
            player.WaitUntil(static () => IsPlaying);
            player.RunSeconds(1);
            // The second visit sets the baseline, so handlers that are added once and kept don't
            // count as a leak. The third visit must not add more.
            if (visit == 1) handlers = MsgDispatcher.HandlerCount;
            if (visit == 2) Assert.Equal(handlers, MsgDispatcher.HandlerCount);

            GameFrameEntry.BackToGameGameMenu();
            player.WaitUntil(static () => Scenes.Active.Name == "SampleScene");
            Assert.False(GameStartEntry.EnterGame);
        }
    }

    [Fact]
    public void After_a_crash_saved_progress_is_loaded_and_owed_gold_is_paid_once()
    {
        player.Start(Game);
        player.WaitUntil(static () => IsPlaying);
        var save = GameModule.LocalData;
        (save.LevelID, save.goldNum, save.OwedGold) = (5, 100, 40);
        save.OnSave();
        // Changed after saving, so this 1 must be lost. The restart has to bring back 100 and add
        // the owed 40, which gives 140.
        save.goldNum = 1;

        // The second round starts from the save made at the end of the first. Paying the 40 again
        // would give 180 instead of 140.
        for (var start = 0; start < 2; start++)
        {
            player.KillAndRestartProgram();
            player.Start(Game);
            player.WaitUntil(static () => IsPlaying);
            Assert.Equal((5, 140, 0), (GameModule.LocalData.LevelID, GameModule.LocalData.goldNum, GameModule.LocalData.OwedGold));
            GameModule.LocalData.OnSave();
        }
    }
}
