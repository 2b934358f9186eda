using Proj_rivo.Player;

namespace Proj_rivo;

/// <summary>Adds troops to the player's tower on which the tool was dropped.</summary>
sealed class EyeSkill(Tool tool) : Skill(tool)
{
    const int EyeSound = 4501;

    public override void Begin()
    {
        const float lookTime = 1.5f;
        if (GetAndClearTarget() is { } target)
        {
            ShowEffectTemporarily(target.jx, lookTime);
            target.Reinforce((int)Numbers.data1);
        }
        GameModule.PlaySound(EyeSound);
    }
}
