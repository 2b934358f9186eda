namespace Proj_serka;

/// <summary>The saved level, gold and bag. The names and order of the fields are part of the file format.</summary>
public class LevelData
{
    public int levelId;
    /// <summary>Gold for fighters. Skins are paid with <see cref="VirtualItem_Gold"/>.</summary>
    public long gold;
    /// <summary>Number of videos that were watched to the end.</summary>
    public int adsPlayCount;
    /// <summary>Save counter, raised by <see cref="LevelManager.VarUp"/>.</summary>
    public int VarID = -1;
    /// <summary>Time of the last save in milliseconds of <see cref="ServerTimeModule"/>. -1 before the first save.</summary>
    public long saveTimestamp;
    /// <summary>IDs of the maps that were already presented to the player.</summary>
    public List<int> UnloadMaps = [];
    public List<int> BagCharacterIds = [];
}
