using Proj_rivo;
using Proj_rivo.Battle;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest;

public sealed class RatingTests
{
    [Fact]
    public void The_question_for_a_rating_waits_until_the_reward_of_its_level_is_taken()
    {
        using var player = new ScriptedPlayer();
        player.Play(12);
        LevelControl.I.SetPlaySate(PlayStateEnum.Victory, false);
        player.WaitFor<Proj_peloOverUI>();
        player.Run(1.5f);
        Assert.Equal(0, GlobalData.ShowEvaluateUICount);
        player.Tap(player.Find("btn_normalGold2").IsActive ? "btn_normalGold2" : "btn_normalGold");
        player.WaitUntil(static () => GlobalData.ShowEvaluateUICount == 1, 5, "the question for a rating");
    }
}
