using Proj_rivo.Player;

namespace Proj_rivo;

/// <summary>The game's progress as the save file holds it: names and order of the fields are the file's.</summary>
public sealed class LocalData
{
    /// <summary>The level to play next.</summary>
    public int LevelID;
    public int MaxLevelID;
    /// <summary>The highest level ever reached; -1 in old files.</summary>
    public int realLevel = -1;
    public int MusicBg = 1, SoundEffect = 1;
    public int showShopEnter;
    public int isKillInRunning;
    /// <summary>1 after a defeat, 2 after a victory without tools.</summary>
    public int defeatState;
    public int replayNum;
    public int goldNum;
    // The tools in their order; what was called fire once isn't used any more.
    public int iceNum = 2, fireNum = 2, supportNum = 2, upgradeNum = 2, toolnum_4 = 2, toolnum_5 = 2;
    public int skinNo_normal = 100, skinNo_defense = 200, skinNo_attack = 300;
    public int level_normal = 1, level_attack = 1, level_defense = 1;
    public int sceneMapSkinId = 1;
    public int haveSee;
    public int repeatWinNum;
    public int time_serialActivity;
    public List<PlayerSkinData> list_playerskin = [];
    public Dictionary<string, string> dataDic = [];
    public List<LimitedItemBagInfo> limitedBagInfos = [];
    public List<SceneMapData> sceneMapDatas = [];
    public List<HeroData> heroDatas = [];
}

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

/// <summary>An offer that is running.</summary>
public sealed class LimitedItemBagInfo
{
    public bool isActive;
    public int id;
    /// <summary>The product that is sold.</summary>
    public int ItemBagId;
    /// <summary>The end, in the milliseconds of <see cref="TimeHelper.ToTimestampLong"/>.</summary>
    public long LimitedTime;
}
