namespace Proj_rivo;

/// <summary>Two skills for each of the five bosses.</summary>
public enum BossSkill { None, skill1_1, skill1_2, skill2_1, skill2_2, skill3_1, skill3_2, skill4_1, skill4_2, skill5_1, skill5_2 }

public enum BossSkillEnum { None, Skill1, Skill2 }

/// <summary>The boss of a level. Its troops are its health; it never changes hands.</summary>
public sealed class Boss : StarEntity
{
    public void InitSkillData(int boss) { }
    public void BossUseSkill(BossSkill skill) { }
    public void StartAni(Action callback) => callback();
    public void PlayRainSound() { }
}
