namespace Proj_rivo.Guide;

/// <summary>The player cuts the line that he has drawn in the lesson before this one.</summary>
sealed class CuttingLesson(Proj_peloGuideUI guide) : Lesson(guide)
{
    public override void Begin()
    {
        if (Guide.Line is not { } line) return;
        // The player may have cut the line already, after a pause. Draw it again, because the lesson needs one.
        line.Open();
        var (from, to) = line.UiEnds;
        var middle = EngineMathfTool.GetBetweenPointByPer(from, to, 0.5f);
        Guide.Hand.DemonstrateStroke((TurnAside(from), TurnAside(to)), GuideHand.Forever);

        Vector3 TurnAside(Vector3 end) => EngineMathfTool.RotateRound(end, middle, Vector3.UnitZ, -90);
    }

    public override void OnLineCut()
    {
        if (IsDone) return;
        Guide.Line?.ShowOtherTowers();
        Guide.ReportDone();
        Finish();
    }
}
