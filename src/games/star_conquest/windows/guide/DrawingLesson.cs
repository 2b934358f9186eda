namespace Proj_rivo.Guide;

/// <summary>A lesson in which the player draws a line. The hand demonstrates this until the line exists, and again if the player cuts it.</summary>
/// <param name="findLine">Returns the line that the player has to draw, or null if the level has none.</param>
abstract class DrawingLesson(Proj_peloGuideUI guide, Func<LessonLine?> findLine) : Lesson(guide)
{
    public override void Prepare()
    {
        Guide.Line = findLine();
        Guide.Line?.HideOtherTowers();
    }

    public override void Begin() => RefreshDemonstration();

    public override void OnLineAdded() => RefreshDemonstration();
    public override void OnLineCut() => RefreshDemonstration();

    void RefreshDemonstration()
    {
        if (IsDone || Guide.Line is not { } line) return;
        WayLineControl.I.CanDraw = !line.IsOpen;
        if (line.IsOpen) Guide.Hand.Hide();
        else Guide.Hand.DemonstrateStroke(line.UiEnds, GuideHand.Forever);
    }
}
