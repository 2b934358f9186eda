/*
 * Leaves grid-fight at awkward moments, again and again with a different delay, and enters it anew
 * within the same running program. Every test goes through Leave, which asks for the menu and
 * waits until the first scene is active. Apart from the banner test, they assert nothing
 * themselves: an error or a wait that never ends is what would make them fail.
 */
using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.GameState;

namespace Tests.Games.GridFight;

/// <summary>Leaving the game at an inconvenient moment must not log errors.</summary>
public sealed class LeavingTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>Leaves the game and waits for the first screen.</summary>
    void Leave()
    {
        GameFrameEntry.BackToGameGameMenu();
        player.WaitUntil(static () => Scenes.Active.Name == "SampleScene", 20);
        // The extra second lets delayed callbacks of the game run out while its objects are
        // already gone.
        player.RunSeconds(1);
    }

    [Fact]
    public void The_game_can_be_left_while_the_result_window_opens()
    {
        // Tries ten delays after the last blow, from 84 to 120 frames, to hit different stages of
        // the opening window.
        for (var frames = 84; frames < 124; frames += 4)
        {
            player.Start(nameof(Proj_serka));
            player.WaitFor<GameUI>();
            LevelControl.I.Relax_Start();
            player.WaitUntil(static () => !LevelControl.I.ActiveUpdate, 60);
            player.RunFrames(frames);
            Leave();
        }
    }

    [Fact]
    public void The_banner_is_shown_again_on_each_visit()
    {
        for (var visit = 0; visit < 2; visit++)
        {
            player.Start(nameof(Proj_serka));
            player.WaitFor<GameUI>();
            LevelManager.Instance.saveData.levelId = 3;
            LevelControl.I.Relax_Start();
            player.RunSeconds(1);
            Assert.NotNull(Scenes.Find("Banner"));
            Leave();
            // The banner must disappear with the game. Otherwise the second visit would find the
            // old one and prove nothing.
            Assert.Null(Scenes.Find("Banner"));
        }
    }

    /// <summary>Each game has its own table of video buttons. The tools of star-conquest must find their rows there, not in the table of grid-fight.</summary>
    [Fact]
    public void The_game_can_be_left_for_the_other_game()
    {
        player.Start(nameof(Proj_serka));
        player.WaitFor<GameUI>();
        Leave();
        player.Start(nameof(Proj_rivo));
    }

    [Fact]
    public void The_game_can_be_left_while_a_video_starts()
    {
        // Six delays from 0 to 30 frames, counted from the request to leave, not from the click.
        for (var frames = 0; frames < 36; frames += 6)
        {
            player.Start(nameof(Proj_serka));
            player.WaitFor<GameUI>();
            GuideManager.Instance.guideData.guideStep = (int)GuideStep.End;
            // Takes away exactly the gold that is there, which leaves zero.
            LevelManager.Instance.ChangeGold(-LevelManager.Instance.saveData.gold);
            // The button is looked up before leaving, since a search could fail once the scene is
            // being taken down.
            var button = player.Find("GameUI/btnAddMove_AD").Get<UIVideoBtn>()!;
            GameFrameEntry.BackToGameGameMenu();
            player.RunFrames(frames);
            // A player couldn't press a button that is disabled or gone, so the click is skipped
            // then.
            if (button.IsEffectivelyEnabled) button.OnPointerClick(new());
            Leave();
        }
    }
}
