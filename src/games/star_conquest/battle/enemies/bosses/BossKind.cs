namespace Proj_rivo;

/// <summary>An entry of <see cref="Boss.All"/>. Layouts choose the boss by its camp, so each boss has a camp of its own.</summary>
public sealed record BossKind(int Camp, BossSkill Skill1, BossSkill Skill2, Func<Boss> Create);
