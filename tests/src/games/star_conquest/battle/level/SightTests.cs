using Balancing.Star;
using Proj_rivo;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest.Battle.Level;

public sealed class SightTests
{
    /// <summary>Uses the camera settings of each level.</summary>
    [Fact]
    public void Towers_labels_and_obstacles_are_visible_in_every_level()
    {
        using var player = new ScriptedPlayer();
        player.EnterHome();
        player.FrameTime = 0.1f;
        var flaws = new List<string>();
        for (var level = 0; level < GameModule.Config.dicLevel.Count; level++)
        {
            // Skip the lessons: levels that are selected in the level list have none.
            StarBattle.Level.IsStageSelect = true;
            player.Play(level);
            flaws.AddRange(LevelSight.FindHardToSeeThings(player).Select(flaw => $"level {level}: {flaw}"));
            StarBattle.Level.SetPlaySate(PlayStateEnum.Exit, false);
            player.WaitUntil(static () => StarBattle.Level.PlaySate == PlayStateEnum.StartUI, 10, "the home page");
        }
        Assert.Empty(flaws);
    }
}
