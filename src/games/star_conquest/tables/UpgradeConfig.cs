namespace Proj_rivo;

/// <summary>The values of one upgrade level of a soldier class.</summary>
public sealed class UpgradeConfig : BaseConfig
{
    /// <summary>The ID is the soldier class (1 general, 2 attack, 3 defense) times 100, plus the level. <see cref="SoldierClass"/> has another order.</summary>
    public int id;
    public double spawnRate = 1, riseRate = 1;
    /// <summary>The chance of sending two soldiers, in per cent, and the chance that these become three.</summary>
    public int SpawnX2, SpawnX3;
    public double price;

    public override object UniqueID => id;
}
