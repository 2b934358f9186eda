using Proj_rivo.Player;

namespace Proj_rivo;

/// <summary>Drops a bomb on the tower on which the tool was dropped.</summary>
sealed class BombSkill(Tool tool) : Skill(tool)
{
    const int BombSound = 4401;

    public override void Begin()
    {
        const float fallTime = 0.3f, burnTime = 0.2f;
        if (GetAndClearTarget() is not { } target) return;
        ShowEffectTemporarily(target.hz, fallTime + burnTime);
        LevelControl.I.RunWhileBattleLasts(fallTime, () => Hit(target), UpdateManager.Instance);
    }

    void Hit(StarEntity target)
    {
        // The player may have captured the tower while the bomb was falling.
        if (!target.IsPlayers) target.HurtAndShowHit(Constant.Global.PlayCampID, (int)Numbers.data1);
        GameModule.PlaySound(BombSound);
        GameControl.I.ShakeCamera(0.8f);
    }
}
