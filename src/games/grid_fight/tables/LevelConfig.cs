namespace Proj_serka;

public class LevelConfig : BaseConfig
{
    /// <summary>Number of the level. The rows are numbered from 1, without gaps.</summary>
    public int id;
    /// <summary>IDs of the enemies, separated by semicolons. Each row has five cells, and the back row comes first. 0 is an empty cell.</summary>
    public string enemyConfig = "";
    public long successReward;
    /// <summary>Factor for the prices of all fighters while this level is played.</summary>
    public double characterCostMul;
    /// <summary>Gold for a hit by a fighter with one star. Each further star doubles it.</summary>
    public long attackToReward;

    public override object UniqueID => id;

    [Names<CharacterConfig>] int[] Enemies => [.. enemyConfig.Split(';').Select(int.Parse)];
}

/// <summary>Row of the variant table for A/B tests, which can replace the table of levels.</summary>
public class LevelBConfig : LevelConfig;
