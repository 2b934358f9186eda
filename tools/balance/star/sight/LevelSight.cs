using Proj_rivo;

namespace Balancing.Star;

/// <summary>Finds flaws in the look of the running level of star-conquest, such as hidden towers, covered numbers and misplaced obstacles.</summary>
static class LevelSight
{
    /// <summary>Returns a description of each flaw. Changes the sizes of the towers for the test, and restores them afterwards.</summary>
    public static List<string> FindHardToSeeThings(ScriptedPlayer player)
    {
        player.WaitUntil(static () => LevelControl.I.towerDic.Values.All(static tower => tower.StarCanva != null), 10, "the numbers of the towers");
        // Wait until the camera has moved away from the boss, whom it shows from nearby at first.
        if (LevelControl.I.IsBossLv) player.RunSeconds(2);
        List<string> flaws = [.. TowerSight.FindHardToSeeTowers(), .. ObstacleSight.FindUnclearlyBlockedLines(), .. IslandSight.FindMisplacedThings()];
        TowerOutline.ResetTowerSizes();
        return flaws;
    }
}
