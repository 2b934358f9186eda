namespace Proj_serka.Fight;

/// <summary>A skill of one fighter, with its cooldown and the attack in progress. Its <see cref="SkillBase"/> objects are reused.</summary>
public sealed class CharacterSkill(CharacterBase belong, SkillConfig row)
{
    readonly List<SkillBase> skills = [];
    CharacterBase? target;
    float untilStrike;

    public bool IsMelee => row.type == (int)SkillType.MeleeAttack;
    public float CD { get; } = row.CD * 0.001f;
    /// <summary>Seconds from the start of the attack animation to the blow or shot.</summary>
    public float Delay { get; } = row.playDelay * 0.001f;
    /// <summary>Seconds since the last use of the skill. Starts at half the cooldown.</summary>
    public float CDTimer { get; set; } = row.CD * 0.0005f;

    public bool IsReady => CDTimer >= CD && target == null;

    /// <summary>Starts an attack. The blow or shot follows after <see cref="Delay"/>.</summary>
    public void StartAttack(CharacterBase at) => (CDTimer, untilStrike, target) = (0, Delay, at);

    /// <summary>Advances the attack and strikes after the delay, even if the attacker or the target has died since its start.</summary>
    public void Update(float seconds)
    {
        if (target == null || (untilStrike -= seconds) > 0) return;
        CDTimer = 0;
        var struck = target;
        target = null;
        if (GetOrCreateIdleSkill() is not { } skill) return;
        skill.Init(row.id, belong.CampType);
        skill.SetSkillData(belong, struck);
    }

    SkillBase? GetOrCreateIdleSkill()
    {
        foreach (var skill in skills)
            if (skill.Belong == null) return skill;
        if (FightConst.GetSkill((SkillType)row.type) is not { } created) return null;
        skills.Add(created);
        return created;
    }

    public void Dispose()
    {
        target = null;
        foreach (var skill in skills) skill.Release();
        skills.Clear();
    }
}
