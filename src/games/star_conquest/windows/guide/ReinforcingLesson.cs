namespace Proj_rivo.Guide;

/// <summary>The player sends soldiers from one of his towers to another one, until that one is full.</summary>
sealed class ReinforcingLesson(Proj_peloGuideUI guide) : DrawingLesson(guide, FindLine)
{
    public static LessonLine? FindLine() =>
        LevelControl.I.GetPlayerTower().OrderBy(static star => star.ScoreNum).LastOrDefault() is { } strongest
            && LessonLine.GetNeighbours(strongest).FirstOrDefault() is { } nearest ? new(strongest, nearest) : null;

    public override void Begin()
    {
        // Stop the towers' own growth, because it would fill the tower without the player's soldiers. The next card explains it.
        SetTowersGrowing(false);
        base.Begin();
    }

    static void SetTowersGrowing(bool grows)
    {
        foreach (var tower in LevelControl.I.towerDic.Values) tower.IsAutoAddScore = grows;
    }

    public override void OnSecondPassed()
    {
        if (IsDone || Guide.Line is not { } line) return;
        // Continue also if the player has attacked instead, and has nothing left to attack: he knows how to draw lines.
        var isLearned = line.HasFullTower || line.AreVisibleTowersTaken;
        // End the lesson also if an enemy has taken one of the towers, because the player can't reinforce it any more.
        if (!isLearned && !line.IsLost) return;
        SetTowersGrowing(true);
        line.ShowOtherTowers();
        if (isLearned) Guide.ReportDone();
        Finish();
    }
}
