using Balancing.Star;
using Proj_rivo;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest.Battle.Level;

public sealed class SightTests
{
    /// <summary>At the camera that each level uses.</summary>
    [Fact]
    public void Towers_numbers_and_obstacles_are_visible()
    {
        using var player = new ScriptedPlayer();
        player.EnterHome();
        player.FrameTime = 0.1f;
        var flaws = new List<string>();
        for (var level = 0; level < GameModule.Config.dicLevel.Count; level++)
        {
            // Levels that are chosen in the list have no lesson.
            StarBattle.Level.IsStageSelect = true;
            player.Play(level);
            flaws.AddRange(LevelSight.FindFlaws(player).Select(flaw => $"level {level}: {flaw}"));
            StarBattle.Level.SetPlaySate(PlayStateEnum.Exit, false);
            player.WaitUntil(static () => StarBattle.Level.PlaySate == PlayStateEnum.StartUI, 10, "the home page");
        }
        Assert.Empty(flaws);
    }
}
