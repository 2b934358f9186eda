/*
 * Does all its work within SetSkillData, so it needs no updates.
 */
namespace Proj_serka.Fight;

/// <summary>A blow, which hits its target immediately.</summary>
public sealed class MeleeSkill : SkillBase
{
    public override void SetSkillData(CharacterBase belong, CharacterBase? target)
    {
        base.SetSkillData(belong, target);
        target?.UnderAttack(this);
        PlaySoundIfPlayerAttacks();
        if (CampType == CampType.Player) GameDefine.Vibration();
        // Comes last, because it clears Belong, which Hurt needs to calculate the damage.
        Dispose();
    }
}
