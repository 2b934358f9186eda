using System.Collections;
using Proj_rivo;

namespace Photos;

/// <summary>Prepares the screenshot of star-conquest: every tower sends soldiers to the nearest towers of other camps.</summary>
sealed class StarBattle(int level = StarBattle.Usual) : IBattle
{
    const int Usual = 49, Seconds = 14, NoCamp = 0;
    const int FewestTroops = 30, MoreTroops = 20;

    public string Game => nameof(Proj_rivo);

    public IEnumerator PlayToScreenshot()
    {
        while (!StarLevel.IsHomeOpen) yield return null;
        yield return Wait.Seconds(1);
        // Levels that are chosen from the list have no lesson, whose card would wait for a press.
        LevelControl.I.IsStageSelect = true;
        StarLevel.Enter(level);
        while (!StarLevel.IsRunning) yield return null;
        var towers = LevelControl.I.Stars.FindAll(static star => star.CampID != NoCamp);
        for (var i = 0; i < towers.Count; i++) towers[i].ChangeScore(towers[i].CampID, FewestTroops + i * 7 % MoreTroops, false, false);
        for (var i = 0; i < Seconds; i++)
        {
            foreach (var tower in towers)
                foreach (var target in LevelControl.I.Stars.Where(star => star.CampID != tower.CampID)
                    .OrderBy(star => (star.StartPos - tower.StartPos).Length()).Take(2))
                    WayLineControl.I.AITryConnectLine(tower, target);
            yield return Wait.Seconds(1);
        }
    }
}
