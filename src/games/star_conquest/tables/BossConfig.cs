namespace Proj_rivo;

/// <summary>How a boss decides and what its skills do. What the numbers of a skill mean, each boss knows: see <see cref="Boss"/>.</summary>
public class BossConfig : BaseConfig
{
    public int id;
    /// <summary>Milliseconds before the first skill.</summary>
    public int DelayTime;
    /// <summary>Milliseconds between skills, one of these each time.</summary>
    public int[] ActionTime = [];
    /// <summary>The least health in per cent, and the weight.</summary>
    public int[]? Skill1, Skill2;
    public int skill1_Hit;
    public double skill1_duration, skill1_first, skill1_second;
    public int skill2_Hit;
    public double skill2_duration, skill2_first, skill2_second;

    public override object UniqueID => id;
}
