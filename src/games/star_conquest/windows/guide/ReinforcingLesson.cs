namespace Proj_rivo.Guide;

/// <summary>The player sends soldiers from his strongest tower to another one, until that one is full.</summary>
sealed class ReinforcingLesson(Proj_peloGuideUI guide) : DrawingLesson(guide)
{
    protected override LessonLine? ChooseLine() =>
        LevelControl.I.GetPlayerTower().OrderBy(static star => star.ScoreNum).LastOrDefault() is { } strongest
            && LessonLine.GetNeighbours(strongest).FirstOrDefault() is { } nearest ? new(strongest, nearest) : null;

    public override void Begin()
    {
        // Towers don't gain troops by themselves while the player learns to reinforce one. The next card explains this growth.
        SetTowersGrowing(false);
        base.Begin();
    }

    static void SetTowersGrowing(bool grows)
    {
        foreach (var tower in LevelControl.I.towerDic.Values) tower.IsAutoAddScore = grows;
    }

    public override void OnSecondPassed()
    {
        // If the player has waited so long that an enemy has taken one of the towers, he can't reinforce it any more.
        if (IsDone || Guide.Line is not { } line || !line.IsTargetFull && !line.IsLost) return;
        SetTowersGrowing(true);
        line.ShowOtherTowers();
        if (line.IsTargetFull) Guide.ReportDone();
        Finish();
    }
}
