namespace Proj_rivo;

/// <summary>What a level of a class gives.</summary>
public sealed class UpgradeConfig : BaseConfig
{
    /// <summary>The class times 100 (1 general, 2 attack, 3 defense), and the level.</summary>
    public int id;
    public double spawnRate = 1, riseRate = 1;
    /// <summary>Per cent; a triple needs the luck of a double first.</summary>
    public int SpawnX2, SpawnX3;
    public double price;

    public override object UniqueID => id;
}
