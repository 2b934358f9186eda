/*
 * Loses the same level four times in a row and checks that each defeat offers ice in its first
 * window and another tool, support, in the second.
 */
using Proj_rivo;
using Proj_rivo.Battle;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest.Windows.Battle;

public sealed class DefeatWindowTests
{
    [Fact]
    public void A_tool_is_offered_only_once_per_defeat()
    {
        using var player = new ScriptedPlayer();
        // The player has the tools for ice and fire, and the defeat window can only offer ice.
        player.Play(17);
        for (var i = 0; i < 4; i++)
        {
            LevelControl.I.SetPlaySate(PlayStateEnum.Defeat, false);
            player.WaitFor<Proj_peloFailUI>();
            player.RunSeconds(1.2f);
            Assert.True(player.Find("Proj_peloFailUI/tool_ice").IsActive);
            player.Tap("Proj_peloFailUI/btn_again");
            player.WaitFor<FailRewardUI>();
            Assert.True(player.Find("FailRewardUI/tool_support").IsActive);
            player.Tap("FailRewardUI/btn_exit");
            // The next defeat may be set only when the restarted battle is running.
            player.WaitUntil(static () => LevelControl.I.PlaySate == PlayStateEnum.Running);
        }
    }
}
