using Proj_rivo.Battle;
using Proj_rivo.Player;

namespace Proj_rivo.Guide;

/// <summary>The player uses a new tool for the first time.</summary>
sealed class ToolLesson(Proj_peloGuideUI guide, Tool tool) : Lesson(guide)
{
    const int Repetitions = 15;

    public override void Begin()
    {
        if (SkillControl.I.GetButton(tool)?.gameObject is not { } button) return;
        if (tool.Use == ToolUse.Press) Guide.Hand.DemonstratePress(button.Position, Repetitions);
        else if (FindTarget() is { } target) Guide.Hand.DemonstrateStroke((button.Position, GuideHand.GetUiPosition(target)), Repetitions);
    }

    /// <summary>Returns the tower onto which the hand drags the tool: one of the player's or a neutral one. Null if there is none.</summary>
    StarEntity? FindTarget()
    {
        var camp = tool.Use == ToolUse.DropOnOwn ? LevelControl.I.PlayerCampID : 0;
        return LevelControl.I.Stars.Find(star => star.CampID == camp);
    }

    public override void OnToolUsed(Tool used)
    {
        if (used == tool) Guide.EnterNextStage();
    }
}
