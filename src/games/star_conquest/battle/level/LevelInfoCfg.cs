namespace Proj_rivo;

/// <summary>The layout of a level as its file holds it. Whole vectors are hundredths.</summary>
public sealed class LevelInfoCfg
{
    public CampInfoCfg[] CampInfoCfgs = [];
    /// <summary>Towers are numbered from 1 in this order.</summary>
    public StarInfoCfg[] StarInfoCfgs = [];
    public ObstacleInfoCfg[]? ObstacleInfoCfgs;
}

/// <summary>The model of a camp, and what plays it.</summary>
public sealed class CampInfoCfg
{
    /// <summary>0 nobody's, 1 the player's, 2 to 4 the computer's, 5 to 9 those of the bosses.</summary>
    public int CampID;
    public int EnityID;
    /// <summary>A row of the computer camps.</summary>
    public int AIGrade;
    /// <summary>A row of the bosses.</summary>
    public int BossActionId;
}

/// <summary>Whole numbers, as layouts hold their places.</summary>
public record struct Vector3Int(int x, int y, int z);
