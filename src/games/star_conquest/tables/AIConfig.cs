namespace Proj_rivo;

/// <summary>The rules by which a computer camp chooses its actions.</summary>
public class AIConfig : BaseConfig
{
    public int id;
    /// <summary>How the camp chooses its actions, see <see cref="AITypeEnum"/>.</summary>
    public int AIType;
    /// <summary>Milliseconds before the first turn.</summary>
    public int DelayTime;
    /// <summary>The possible pauses between two turns, in milliseconds.</summary>
    public int[] ActionTime = [];
    /// <summary>The highest number of actions in one turn.</summary>
    public int ActionNum;
    /// <summary>The rules of the actions, see <see cref="WeightedDraw"/>.</summary>
    public int[]? Protect, Defend, Reinforce, Occupy;

    public override object UniqueID => id;

    /// <summary>Returns a random action for a tower with this number of troops, according to the rules.</summary>
    public AIActionEnum PickRandomAction(int troops, int maximum) => WeightedDraw.PickRandom("AIConfig  行为 AIActionEnum", troops, maximum,
        [(AIActionEnum.Protect, Protect), (AIActionEnum.Defend, Defend), (AIActionEnum.Reinforce, Reinforce), (AIActionEnum.Occupy, Occupy)]);
}
