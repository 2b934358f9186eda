namespace Proj_rivo;

/// <summary>The values of one upgrade level of a soldier class.</summary>
public sealed class UpgradeConfig : BaseConfig
{
    /// <summary>The ID is the <see cref="SoldierClass.UpgradeNumber"/> times 100, plus the level.</summary>
    public int id;
    public double spawnRate = 1, riseRate = 1;
    /// <summary>The chance of sending two soldiers, in per cent, and the chance that these become three.</summary>
    public int SpawnX2, SpawnX3;
    public double price;

    public override object UniqueID => id;
}
