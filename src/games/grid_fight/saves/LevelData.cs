namespace Proj_serka;

/// <summary>Saved as it stands.</summary>
public class LevelData
{
    public int levelId;
    public long gold;
    /// <summary>Videos watched to the end.</summary>
    public int adsPlayCount;
    /// <summary>Grows with every save.</summary>
    public int VarID = -1;
    /// <summary>Milliseconds of <see cref="ServerTimeModule"/>; -1 before the first save.</summary>
    public long saveTimestamp;
    /// <summary>The maps that the player has been shown.</summary>
    public List<int> UnloadMaps = [];
    public List<int> BagCharacterIds = [];
}
