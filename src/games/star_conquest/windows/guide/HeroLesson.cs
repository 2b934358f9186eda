using Proj_rivo.Battle;

namespace Proj_rivo.Guide;

/// <summary>The player places his first hero on a tower, before the battle.</summary>
sealed class HeroLesson(Proj_peloGuideUI guide) : Lesson(guide)
{
    public override void Begin()
    {
        if (GameModule.UI.GetUI<Proj_peloPlayUI>() == null || HeroControl.I.playerCampTowers is not [var tower, ..]) return;
        var start = Guide.Get("objPlayPreset");
        start.Parent!.SetActive(true);
        Guide.Hand.DemonstrateHeroPlacing(start.Position, GuideHand.GetUiPosition(tower));
    }

    public override void OnHeroPlaced() => Guide.CloseSelf();
}
