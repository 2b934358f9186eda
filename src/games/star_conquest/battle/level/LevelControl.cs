namespace Proj_rivo;

/// <summary>Runs one level at a time: its states, its map, and who has won.</summary>
public sealed class LevelControl : ControlBase<LevelControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public Constant.PlayStateEnum PlaySate { get; private set; }
    public int PlayerCampID { get; private set; } = Constant.Global.PlayCampID;
    public LevelInfoCfg? CurLevelCfg { get; private set; }
    public int StarSumNum { get; private set; }
    public int ScoreSumNum { get; private set; }
    public bool IsGuideLv { get; private set; }
    public bool IsBossLv { get; private set; }
    /// <summary>The level was chosen from the list.</summary>
    public bool IsStageSelect { get; set; }
    public List<StarEntity> StarEntityList { get; } = [];
    public Boss? curBoss { get; private set; }
    public List<StarCampInfo> StarCampInfoList { get; } = [];
    public List<SceneObject> ObstacleObjList { get; } = [];
    /// <summary>By their numbers in the layout.</summary>
    public Dictionary<int, Tower> towerDic { get; } = [];
    public SceneObject? go_defense_bastion { get; private set; }
    public SceneObject? go_attack_bastion { get; private set; }
    public SceneObject? go_general_bastion { get; private set; }
    public MeshView[] defense_bastion_MeshFilters { get; private set; } = [];
    public MeshView[] attack_bastion_MeshFilters { get; private set; } = [];
    public MeshView[] general_bastion_MeshFilters { get; private set; } = [];
    /// <summary>The skins of the computer's soldiers, one for each of its camps.</summary>
    public int[] curEnemySkin_normal { get; private set; } = [100, 100, 100];
    public int[] curEnemySkin_defense { get; private set; } = [200, 200, 200];
    public int[] curEnemySkin_attack { get; private set; } = [300, 300, 300];
    public bool haveCheck_serialAct { get; set; }
    public bool haveCheck_failReward { get; set; }
    public bool need_heroSetting { get; set; }
    /// <summary>The other game is open from this level on.</summary>
    public int SerkaOpenLevel { get; } = 9;
    public int[] array_toolLevel { get; } = [6, 14, 21, 28, 35];

    public int CurLevel { get => GameModule.LocalData.LevelID; set => GameModule.LocalData.LevelID = value; }
    public int RealLevel => GameModule.LocalData.RealLevelID;

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }

    public void OnDispose()
    {
        instance = null;
        GameModule.ClearStatic();
        Extension.Clear();
    }

    public bool SetPlaySate(Constant.PlayStateEnum state, bool delayed) => true;
    public int GetToolIndex() => -1;
    public void SetScoreSumChangeOn() { }
    public void DealStarCampInfo() { }
    public void ResetLevel() { }

    public StarEntity? GetStarEntity(SceneObject? target) => null;
    public StarEntity? GetStarEntity(int index) => null;
    public List<StarEntity> GetCampAllStar(int camp) => [];
    public List<StarEntity> GetPlayerTower() => [];
    public List<StarEntity> GetAllPlayerAndOther() => [];
    public int GetAnemyTowerNum() => 0;
    public StarCampInfo? GetStarCampInfoByCampId(int camp) => null;
    public StarCampInfo? GetStarCampInfoByIndex(int index) => null;
    public Colour GetCampColor(int camp) => GameModule.Config.GetCampColor(camp);
    public CampInfoCfg? GetCampInfoCfg(int camp) => null;
    public SceneObject? GetBossObj(int camp, StarInfoCfg layout) => null;
    public ShipEntity GetEmptyShipEntity(int shipId, int camp, bool canRevive) => new();
    public SceneObject? GetSoldierObj(int kind, int camp) => null;
    public void SetSoldierColor(Renderer? renderer, int camp, int entityId) { }
    public void InitSoldierMaterial() { }
    public void InitBaseTowerMesh() { }
    public void RefreshTowerStyle() { }
    public void ShowMyCampEffect() { }
    public void RemoveStarAllLine(StarEntity star) { }
}
