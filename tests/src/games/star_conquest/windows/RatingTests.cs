using Proj_rivo;
using Proj_rivo.Battle;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest;

/// <summary>Tests what follows a victory: the question for a rating, or an interstitial.</summary>
public sealed class RatingTests
{
    [Fact]
    public void An_interstitial_appears_only_after_the_player_has_taken_the_levels_reward()
    {
        using var player = new ScriptedPlayer();
        player.Play(5);
        LevelControl.I.SetPlaySate(PlayStateEnum.Victory, false);
        player.WaitFor<Proj_peloOverUI>();
        player.RunSeconds(1.5f);
        Assert.Null(Scenes.Find("BreakScreen"));
        player.Tap("btn_normalGold2");
        player.WaitUntil(static () => Scenes.Find("BreakScreen") != null, 5, "the interstitial");
        player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.StartUI);
    }

    [Fact]
    public void The_player_is_asked_for_a_rating_after_taking_the_levels_reward()
    {
        using var player = new ScriptedPlayer();
        player.Play(12);
        LevelControl.I.SetPlaySate(PlayStateEnum.Victory, false);
        player.WaitFor<Proj_peloOverUI>();
        player.RunSeconds(1.5f);
        Assert.Equal(0, GlobalData.ShowEvaluateUICount);
        player.Tap(player.Find("btn_normalGold2").IsActive ? "btn_normalGold2" : "btn_normalGold");
        player.WaitUntil(static () => GlobalData.ShowEvaluateUICount == 1, 5, "the request for a rating");
    }
}
