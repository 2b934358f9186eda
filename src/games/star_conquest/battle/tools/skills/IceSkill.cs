/*
 * Begin gives the same status object to each computer tower, so End can end the freeze through
 * that one object.
 */
using Proj_rivo.Player;

namespace Proj_rivo;

/// <summary>Freezes all towers of the player's enemies, and removes their soldiers.</summary>
sealed class IceSkill(Tool tool) : Skill(tool)
{
    readonly StatusEffect ice = new(BaseState.Ice);

    public override void Begin()
    {
        foreach (var star in LevelControl.I.Stars)
            if (star.IsComputers) star.Status = ice;
        GameModule.PlaySound(AudioDefine.iceAttack);
        GameControl.I.ShakeCamera(0.5f);
        WayLineControl.I.RemoveAllEnemySoldier();
    }

    public override void End()
    {
        // The sound depends on the result of ending the status.
        if (ice.End()) GameModule.PlaySound(AudioDefine.iceAttack2);
    }
}
