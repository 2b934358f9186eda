namespace Proj_serka.Fight;

/// <summary>Hits at once.</summary>
public sealed class MeleeSkill : SkillBase
{
    public override void SetSkillData(CharacterBase belong, CharacterBase? target)
    {
        base.SetSkillData(belong, target);
        target?.UnderAttack(this);
        PlaySound();
        if (CampType == CampType.Player) GameDefine.Vibration();
        Dispose();
    }
}
