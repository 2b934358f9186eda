namespace Proj_rivo;

/// <summary>
/// The rules by which a boss chooses its skills, and the numbers of its two skills, whose meaning depends on the class derived from <see cref="Boss"/>.
/// </summary>
public class BossConfig : BaseConfig
{
    public int id;
    /// <summary>Milliseconds before the first skill.</summary>
    public int DelayTime;
    /// <summary>The possible pauses between two skills, in milliseconds.</summary>
    public int[] ActionTime = [];
    /// <summary>The rules of the skills, see <see cref="WeightedDraw"/>.</summary>
    public int[]? Skill1, Skill2;
    public int skill1_Hit;
    public double skill1_duration, skill1_first, skill1_second;
    public int skill2_Hit;
    public double skill2_duration, skill2_first, skill2_second;

    public override object UniqueID => id;

    /// <summary>Returns a random skill for a boss with this health, according to the rules.</summary>
    public BossSkillEnum PickRandomSkill(int health, int maximum) => WeightedDraw.PickRandom("BossConfig  行为 bossActionEnum", health, maximum,
        [(BossSkillEnum.Skill1, Skill1), (BossSkillEnum.Skill2, Skill2)]);
}
