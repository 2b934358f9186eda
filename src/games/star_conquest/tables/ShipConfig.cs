namespace Proj_rivo;

/// <summary>
/// A kind of soldier. IDs 1 to 3 are the classes (<see cref="SoldierClass"/>), IDs 11 to 13 the same classes from towers that upgrades don't change, and IDs
/// from 21 on the special soldiers of heroes.
/// </summary>
public sealed class ShipConfig : BaseConfig
{
    public int id;
    [Names<EntityModelConfig>] public int EntityID;
    /// <summary>Same as the ID.</summary>
    public int shipType;
    public int hp, attack;
    /// <summary>The troops that the soldier takes from a tower of another camp, and adds to a tower of his own.</summary>
    public int occupy, reinforce;
    /// <summary>Number of full towers that can pass the soldier on, plus 1.</summary>
    public int voyage;
    /// <summary>Numbers for the abilities of the special soldiers, which <see cref="SkillControl"/> reads.</summary>
    public double param1, param2;

    public override object UniqueID => id;
}
