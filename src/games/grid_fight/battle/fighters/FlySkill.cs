namespace Proj_serka.Fight;

/// <summary>Flies after its target.</summary>
public sealed class FlySkill : SkillBase;
