namespace Proj_rivo;

/// <summary>A kind of soldier. IDs 1 to 3 are the classes (<see cref="SoldierClass"/>), IDs from 21 on the special soldiers of heroes.</summary>
public sealed class ShipConfig : BaseConfig
{
    public int id;
    [Names<EntityModelConfig>] public int EntityID;
    public int shipType;
    public int hp, attack;
    /// <summary>The troops that he takes from a tower of another camp, and adds to one of his own.</summary>
    public int occupy, reinforce;
    /// <summary>How many towers he can pass through, plus 1. Full towers send him on.</summary>
    public int voyage;
    public double param1, param2;

    public override object UniqueID => id;
}
