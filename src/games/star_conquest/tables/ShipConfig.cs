namespace Proj_rivo;

/// <summary>A kind of soldier: 1 general, 2 defense, 3 attack, from 21 on the special soldiers of the heroes.</summary>
public sealed class ShipConfig : BaseConfig
{
    public int id;
    [Names<EntityModelConfig>] public int EntityID;
    public int shipType;
    public int hp, attack;
    /// <summary>Troops taken from a foreign tower, and added to an own one.</summary>
    public int occupy, reinforce;
    /// <summary>A full tower passes it on as long as more than 1 is left.</summary>
    public int voyage;
    public double param1, param2;

    public override object UniqueID => id;
}
