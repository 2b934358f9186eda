namespace Proj_rivo.Guide;

/// <summary>A lesson in which the player draws a line. The hand demonstrates this until the line exists, and again if the player cuts it.</summary>
abstract class DrawingLesson(Proj_peloGuideUI guide) : Lesson(guide)
{
    /// <summary>Returns the line that the player has to draw, or null if the level has none.</summary>
    protected abstract LessonLine? ChooseLine();

    public override void Prepare()
    {
        Guide.Line = ChooseLine();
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
