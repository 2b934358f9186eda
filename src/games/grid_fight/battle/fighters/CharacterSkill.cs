namespace Proj_serka.Fight;

/// <summary>An ability of a fighter: its pause, the blow that he draws back for, and blows of before, which are used again.</summary>
public sealed class CharacterSkill(CharacterBase belong, SkillConfig row)
{
    readonly List<SkillBase> made = [];
    CharacterBase? target;
    float untilStrike;

    public bool IsMelee => row.type == (int)SkillType.MeleeAttack;
    public float CD { get; } = row.CD * 0.001f;
    /// <summary>Seconds from the beginning of the movement to the blow.</summary>
    public float Delay { get; } = row.playDelay * 0.001f;
    /// <summary>Seconds since the last use. At first it is half charged.</summary>
    public float CDTimer { get; set; } = row.CD * 0.0005f;

    public bool IsReady => CDTimer >= CD && target == null;

    /// <summary>The blow itself follows when the movement has come that far.</summary>
    public void Begin(CharacterBase at) => (CDTimer, untilStrike, target) = (0, Delay, at);

    /// <summary>Strikes when it is time, also when one of the two has died meanwhile.</summary>
    public void Update(float seconds)
    {
        if (target == null || (untilStrike -= seconds) > 0) return;
        CDTimer = 0;
        var struck = target;
        target = null;
        if (TakeSkill() is not { } skill) return;
        skill.Init(row.id, belong.CampType);
        skill.SetSkillData(belong, struck);
    }

    SkillBase? TakeSkill()
    {
        foreach (var skill in made)
            if (skill.Belong == null) return skill;
        if (FightConst.GetSkill((SkillType)row.type) is not { } another) return null;
        made.Add(another);
        return another;
    }

    public void Dispose()
    {
        target = null;
        foreach (var skill in made) skill.Release();
        made.Clear();
    }
}
