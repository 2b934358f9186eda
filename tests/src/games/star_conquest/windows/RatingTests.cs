/*
 * Wins level 12 and follows the request for a rating, which must not appear before the reward is
 * taken. Escape then has to close it and end the intermission.
 */
using Proj_rivo;
using Proj_rivo.Battle;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest;

public sealed class RatingTests
{
    [Fact]
    public void The_player_is_asked_for_a_rating_after_taking_the_levels_reward()
    {
        using var player = new ScriptedPlayer();
        player.Play(12);
        LevelControl.I.SetPlaySate(PlayStateEnum.Victory, false);
        player.WaitFor<Proj_peloOverUI>();
        player.RunSeconds(1.5f);
        Assert.Equal(0, GlobalData.ShowEvaluateUICount);
        // The victory window shows one of two buttons for the plain reward, so the test taps
        // whichever is active.
        player.Tap(player.Find("btn_normalGold2").IsActive ? "btn_normalGold2" : "btn_normalGold");
        player.WaitUntil(static () => GlobalData.ShowEvaluateUICount == 1, 5, "the request for a rating");

        var prompt = Scenes.Find("EvaluateUI")!;
        player.RunSeconds(1);
        player.Program.Touch.PressAndReleaseKey(Key.Escape);
        player.RunSeconds(1);
        Assert.Equal((false, false), (prompt.IsActive, Intermission.IsOn));
    }
}
