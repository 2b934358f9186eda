namespace Proj_serka.Fight;

/// <summary>Hits at once.</summary>
public sealed class MeleeSkill : SkillBase;
