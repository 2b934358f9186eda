using Proj_rivo;

namespace Balancing.Star;

/// <summary>Finds what a player can't see well in the running level of star-conquest.</summary>
static class LevelSight
{
    /// <summary>Returns a description of each flaw. The towers keep their sizes.</summary>
    public static List<string> FindFlaws(ScriptedPlayer player)
    {
        player.WaitUntil(static () => LevelControl.I.towerDic.Values.All(static tower => tower.StarCanva != null), 10, "the numbers of the towers");
        // At first the camera shows a boss from nearby.
        if (LevelControl.I.IsBossLv) player.Run(2);
        List<string> flaws = [.. TowerSight.FindFlaws(), .. ObstacleSight.FindFlaws()];
        TowerOutline.RestoreSizes();
        return flaws;
    }
}
