namespace Proj_rivo;

/// <summary>The layout of a level, as it is stored in Data/LevelCfg. Positions are integers in hundredths of a unit.</summary>
public sealed class LevelInfoCfg
{
    public CampInfoCfg[] CampInfoCfgs = [];
    /// <summary>The towers and the boss. Their <see cref="StarEntity.IndexID"/> is their position in this list, counted from 1.</summary>
    public StarInfoCfg[] StarInfoCfgs = [];
    public ObstacleInfoCfg[]? ObstacleInfoCfgs;

    public CampInfoCfg? FindCamp(int camp) => Array.Find(CampInfoCfgs, info => info.CampID == camp);
}

/// <summary>A camp that takes part in a level.</summary>
public sealed class CampInfoCfg
{
    /// <summary>The camp's ID: 0 neutral, 1 the player, 2 to 4 the computer. Each boss has a camp of its own, see <see cref="Boss.All"/>.</summary>
    public int CampID;
    /// <summary>ID of the model for the camp's towers or boss, in <see cref="EntityModelConfig"/>.</summary>
    public int EnityID;
    /// <summary>ID of the camp's row in <see cref="AIConfig"/>.</summary>
    public int AIGrade;
    /// <summary>ID of the boss's row in <see cref="BossConfig"/>.</summary>
    public int BossActionId;
}

/// <summary>A vector of integers, for positions in layouts.</summary>
public record struct Vector3Int(int x, int y, int z);
