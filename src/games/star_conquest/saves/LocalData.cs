using Proj_rivo.Player;

namespace Proj_rivo;

/// <summary>The saved progress of the game. The names and order of the fields are part of the file format.</summary>
public sealed class LocalData
{
    /// <summary>ID of the level to play next.</summary>
    public int LevelID;
    public int MaxLevelID;
    /// <summary>The highest level ever reached. -1 in old files.</summary>
    public int realLevel = -1;
    public int MusicBg = 1, SoundEffect = 1;
    /// <summary>1 if the home page points at a new skin in the shop.</summary>
    public int showShopEnter;
    /// <summary>1 if the file was last written during a battle.</summary>
    public int isKillInRunning;
    /// <summary>1 after a defeat or a restart, 2 after a victory without tools, otherwise 0.</summary>
    public int defeatState;
    public int replayNum;
    public int goldNum;
    // Tool counts in the order of the tools. `fireNum` is no longer used.
    public int iceNum = 2, fireNum = 2, supportNum = 2, upgradeNum = 2, toolnum_4 = 2, toolnum_5 = 2;
    public int skinNo_normal = 100, skinNo_defense = 200, skinNo_attack = 300;
    public int level_normal = 1, level_attack = 1, level_defense = 1;
    public int sceneMapSkinId = 1;
    // Nothing here changes these three, but they are part of the file format.
    public int haveSee;
    public int repeatWinNum;
    public int time_serialActivity;
    public List<PlayerSkinData> list_playerskin = [];
    public Dictionary<string, string> dataDic = [];
    public List<LimitedItemBagInfo> limitedBagInfos = [];
    public List<SceneMapData> sceneMapDatas = [];
    public List<HeroData> heroDatas = [];
}

/// <summary>Returns a reference to a number in the save, to read or change it.</summary>
public delegate ref int SavedNumber(LocalData save);

public sealed class SceneMapData
{
    public int sceneId;
    public bool isUnlock, isNew;
}

public sealed class HeroData
{
    public int heroId;
    public bool isUnlock, isNew;
}

/// <summary>A running limited-time offer.</summary>
public sealed class LimitedItemBagInfo
{
    public bool isActive;
    public int id;
    /// <summary>The ID of the product that is sold.</summary>
    public int ItemBagId;
    /// <summary>The end of the offer in milliseconds, as <see cref="TimeHelper.ToTimestampLong"/> returns them.</summary>
    public long LimitedTime;
}
