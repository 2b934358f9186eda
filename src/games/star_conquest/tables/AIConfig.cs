namespace Proj_rivo;

/// <summary>How a computer camp decides. Each action has the least fill of the tower in per cent, and its weight.</summary>
public class AIConfig : BaseConfig
{
    public int id;
    /// <summary>See <see cref="AITypeEnum"/>.</summary>
    public int AIType;
    /// <summary>Milliseconds before the first turn.</summary>
    public int DelayTime;
    /// <summary>Milliseconds between turns, one of these each time.</summary>
    public int[] ActionTime = [];
    /// <summary>The most actions of a turn.</summary>
    public int ActionNum;
    public int[]? Protect, Defend, Reinforce, Occupy;

    public override object UniqueID => id;
}
