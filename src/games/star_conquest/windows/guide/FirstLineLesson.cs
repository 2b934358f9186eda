namespace Proj_rivo.Guide;

/// <summary>The player draws his first line, which captures the farthest tower that he can reach.</summary>
sealed class FirstLineLesson(Proj_peloGuideUI guide) : DrawingLesson(guide, FindLine)
{
    public static LessonLine? FindLine() =>
        LevelControl.I.GetPlayerTower() is [var home, ..] && LessonLine.GetNeighbours(home).MaxBy(static star => star.StartPos.Z) is { } farthest
            ? new(home, farthest) : null;

    public override void OnLineAdded()
    {
        base.OnLineAdded();
        Guide.ReportDone();
    }

    public override void OnTowerCaptured() => Finish();
}
