namespace Proj_rivo;

/// <summary>The skills of all bosses. Each boss has two: skill2_1 is the first skill of the second boss in <see cref="Boss.All"/>.</summary>
public enum BossSkill { None, skill1_1, skill1_2, skill2_1, skill2_2, skill3_1, skill3_2, skill4_1, skill4_2, skill5_1, skill5_2 }

/// <summary>Which of its two skills a boss uses next, or none.</summary>
public enum BossSkillEnum { None, Skill1, Skill2 }
