using Proj_rivo.Player;

namespace Proj_rivo;

/// <summary>Slows the soldiers of the player's enemies down, see <see cref="WayLineControl.EnemyPace"/>.</summary>
sealed class StoneSkill(Tool tool) : Skill(tool)
{
    public override void Begin() => RefreshSlownessSigns();
    public override void End() => RefreshSlownessSigns();
    // The towers are reused in the next level.
    public override void Clear() => RefreshSlownessSigns();

    /// <summary>Shows or hides the sign of slow soldiers at the enemies' towers.</summary>
    static void RefreshSlownessSigns()
    {
        foreach (var star in LevelControl.I.Stars) star.RefreshRainShow();
    }
}
