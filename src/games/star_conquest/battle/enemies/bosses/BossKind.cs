namespace Proj_rivo;

/// <summary>An entry of <see cref="Boss.All"/>: layouts choose a boss by its camp, in which it is alone.</summary>
public sealed record BossKind(int Camp, BossSkill Skill1, BossSkill Skill2, Func<Boss> Create);
