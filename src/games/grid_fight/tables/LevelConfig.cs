namespace Proj_serka;

public class LevelConfig : BaseConfig
{
    /// <summary>From 1, without gaps.</summary>
    public int id;
    /// <summary>The enemies' ids, five a row, the back row first; 0 is an empty cell.</summary>
    public string enemyConfig = "";
    public long successReward;
    /// <summary>Multiplies every price while this level is played.</summary>
    public double characterCostMul;
    /// <summary>Gold for a hit by a fighter of one star.</summary>
    public long attackToReward;

    public override object UniqueID => id;

    [Names<CharacterConfig>] int[] Enemies => [.. enemyConfig.Split(';').Select(int.Parse)];
}

/// <summary>The variant of the table.</summary>
public class LevelBConfig : LevelConfig;
