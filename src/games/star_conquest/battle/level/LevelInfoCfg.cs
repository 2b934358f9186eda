namespace Proj_rivo;

/// <summary>The layout of a level, as it is stored in Data/LevelCfg. Vectors of whole numbers are in hundredths.</summary>
public sealed class LevelInfoCfg
{
    public CampInfoCfg[] CampInfoCfgs = [];
    /// <summary>The towers and the boss. Their <see cref="StarEntity.IndexID"/> is their position in this list, counted from 1.</summary>
    public StarInfoCfg[] StarInfoCfgs = [];
    public ObstacleInfoCfg[]? ObstacleInfoCfgs;
}

/// <summary>A camp in a level.</summary>
public sealed class CampInfoCfg
{
    /// <summary>0 is nobody, 1 the player, 2 to 4 are computer camps. Each boss has a camp of its own, see <see cref="Boss.All"/>.</summary>
    public int CampID;
    /// <summary>The model of its towers or its boss, a row of <see cref="EntityModelConfig"/>.</summary>
    public int EnityID;
    /// <summary>A row of <see cref="AIConfig"/>.</summary>
    public int AIGrade;
    /// <summary>A row of <see cref="BossConfig"/>.</summary>
    public int BossActionId;
}

/// <summary>A vector of whole numbers, for positions in layouts.</summary>
public record struct Vector3Int(int x, int y, int z);
