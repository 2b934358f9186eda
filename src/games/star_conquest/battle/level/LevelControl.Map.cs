using Proj_rivo.Player;

namespace Proj_rivo;

// Builds the map of a level from its layout, clears it, and answers queries about it.
public sealed partial class LevelControl
{
    const int FirstOwnShip = 10;

    readonly List<ShipEntity> shipPool = [];
    // Lists for the results of queries. A result is only valid until the next call of the same query.
    readonly List<StarEntity> campStarsBuffer = [], playerAndNeutralBuffer = [], playerStarsBuffer = [];
    readonly List<MeshRenderer> soldierParts = [];

    /// <summary>All towers and bosses. Active ones belong to the current level, inactive ones are reused in later levels.</summary>
    public List<StarEntity> StarEntityList { get; } = [];
    public Boss? curBoss { get; private set; }
    public List<StarCampInfo> StarCampInfoList { get; } = [];
    /// <summary>All soldiers. Active ones are in the current level, inactive ones are reused.</summary>
    public IReadOnlyList<ShipEntity> Soldiers => shipPool;
    public List<SceneObject> ObstacleObjList { get; } = [];
    /// <summary>The towers of the level by <see cref="StarEntity.IndexID"/>.</summary>
    public Dictionary<int, Tower> towerDic { get; } = [];
    // The models from which the towers of each class take their meshes, one mesh for each size.
    public SceneObject? go_defense_bastion { get; private set; }
    public SceneObject? go_attack_bastion { get; private set; }
    public SceneObject? go_general_bastion { get; private set; }
    public MeshRenderer[] defense_bastion_MeshFilters { get; private set; } = [];
    public MeshRenderer[] attack_bastion_MeshFilters { get; private set; } = [];
    public MeshRenderer[] general_bastion_MeshFilters { get; private set; } = [];
    /// <summary>The skins of the computer's soldiers, one for each of its camps.</summary>
    public int[] curEnemySkin_normal { get; private set; } = [100, 100, 100];
    public int[] curEnemySkin_defense { get; private set; } = [200, 200, 200];
    public int[] curEnemySkin_attack { get; private set; } = [300, 300, 300];

    void LoadLevel(int level)
    {
        CLog.LogGreen($"当前显示的关卡为={level}");
        var real = GameModule.Config.GetLevelRealID(level);
        CLog.LogGreen($"实际运行的关卡为={real}");
        CurLevelCfg = LoadPrefabControl.I.GetLevelCfg(real);
        if (CurLevelCfg != null) BuildLevel(null);
    }

    void BuildLevel(object?[]? args)
    {
        if (PlaySate != Constant.PlayStateEnum.Enter || isLevelBuilt) return;
        if (args.TryReadOptional(out LevelInfoCfg? layout)) CurLevelCfg = layout;
        IsGuideLv = GameModule.Config.IsGuideLevel(CurLevel) && !IsStageSelect && HasToolIfLessonNeedsIt();
        if (CurLevelCfg == null || !AreAllBossesKnown(CurLevelCfg))
        {
            // The layout is damaged or missing. Return to the home page, because the screen would stay black otherwise.
            SetPlaySate(Constant.PlayStateEnum.Exit, false);
            return;
        }
        GameModule.Config.SetLevelSpeed(CurLevel);
        BuildStars(CurLevelCfg);
        IsBossLv = curBoss != null;
        BuildObstacles(CurLevelCfg);
        DecideHeroSetting();
        isLevelBuilt = true;
    }

    /// <summary>Returns false if the lesson of the level is about a tool that the player has used up.</summary>
    bool HasToolIfLessonNeedsIt() => Array.Find(Tool.All, tool => tool.Level == CurLevel) is not { } tool || GameModule.LocalData.GetToolCount(tool) > 0;

    /// <summary>Returns false, and logs an error, if the boss of the layout isn't in <see cref="Boss.All"/>.</summary>
    static bool AreAllBossesKnown(LevelInfoCfg layout)
    {
        foreach (var star in layout.StarInfoCfgs)
            if (star.CampID >= Constant.Global.FirstBossCampID && Boss.FindKindByCamp(star.CampID) == null)
            {
                CLog.Error($"Boss.All has no boss of camp {star.CampID}.");
                return false;
            }
        return true;
    }

    void BuildStars(LevelInfoCfg layout)
    {
        StarSumNum = layout.StarInfoCfgs.Length;
        towerDic.Clear();
        for (var i = 1; i <= StarSumNum; i++)
        {
            var entry = layout.StarInfoCfgs[i - 1];
            if (entry.CampID < Constant.Global.FirstBossCampID) (towerDic[i] = GetFreeTower()).Init(i, entry);
            else (curBoss = GetFreeBoss(entry.CampID)).Init(i, entry);
        }
        RefreshTowerStyle();
    }

    // Towers and bosses of earlier levels are reused

    Tower GetFreeTower() => StarEntityList.Find(static star => star is Tower { IsActive: false }) as Tower ?? AddStar(new Tower());

    Boss GetFreeBoss(int camp) =>
        StarEntityList.Find(star => star is Boss { IsActive: false } boss && boss.Kind.Camp == camp) as Boss ?? AddStar(Boss.FindKindByCamp(camp)!.Create());

    T AddStar<T>(T star) where T : StarEntity
    {
        StarEntityList.Add(star);
        return star;
    }

    void BuildObstacles(LevelInfoCfg layout)
    {
        foreach (var entry in layout.ObstacleInfoCfgs ?? [])
        {
            if (LoadPrefabControl.I.GetEntityObject(entry.EnityID) is not { } obstacle) continue;
            entry.SetTransform(obstacle);
            ObstacleObjList.Add(obstacle);
        }
    }

    /// <summary>Decides whether the player places heroes before the battle.</summary>
    void DecideHeroSetting()
    {
        var settings = GameModule.Config.funcSettingConfig;
        need_heroSetting = settings.HeroSetting && GameModule.LocalData.UnlockHeroUI
            && (CurLevel == FirstHeroLevel || settings.HeroPreUnlockLevel < CurLevel && !IsGuideLv);
    }

    public void ResetLevel()
    {
        curBoss = null;
        WayLineControl.I.Clear();
        SkillControl.I.BindEvent(false);
        foreach (var obstacle in ObstacleObjList) obstacle.SetActive(false);
        ObstacleObjList.Clear();
        haveCheck_serialAct = haveCheck_failReward = need_heroSetting = false;
        GameControl.I.ResetData();
        SkillControl.I.Reset();
        GameModule.Effect.CloseAll();
        foreach (var camp in StarCampInfoList)
            if (camp.IsActive) camp.Clear();
        foreach (var star in StarEntityList) star.Clear();
    }

    // Queries about towers and camps

    public StarEntity? GetStarEntity(SceneObject? target)
    {
        if (target == null) return null;
        foreach (var star in StarEntityList)
            if (star.IsActive && star.StarObj == target) return star;
        return null;
    }

    [KnownOutside] public StarEntity? GetStarEntity(int index)
    {
        foreach (var star in StarEntityList)
            if (star.IsActive && star.IndexID == index) return star;
        return null;
    }

    public List<StarEntity> GetCampAllStar(int camp) => CollectStarsOfCamps(campStarsBuffer, camp, camp);
    public List<StarEntity> GetPlayerTower() => CollectStarsOfCamps(playerStarsBuffer, PlayerCampID, PlayerCampID);
    public List<StarEntity> GetAllPlayerAndOther() => CollectStarsOfCamps(playerAndNeutralBuffer, PlayerCampID, 0);

    List<StarEntity> CollectStarsOfCamps(List<StarEntity> found, int camp, int otherCamp)
    {
        found.Clear();
        foreach (var star in StarEntityList)
            if (star.IsActive && (star.CampID == camp || star.CampID == otherCamp)) found.Add(star);
        return found;
    }

    [KnownOutside] public int GetAnemyTowerNum()
    {
        var count = 0;
        foreach (var camp in StarCampInfoList)
            if (camp.IsActive && camp.CampID != 0 && camp.CampID != PlayerCampID) count += camp.StarNum;
        return count;
    }

    public StarCampInfo? GetStarCampInfoByCampId(int camp)
    {
        foreach (var info in StarCampInfoList)
            if (info.IsActive && info.CampID == camp) return info;
        return null;
    }

    public StarCampInfo? GetStarCampInfoByIndex(int index)
    {
        foreach (var info in StarCampInfoList)
            if (info.IsActive && info.Index == index) return info;
        return null;
    }

    public Colour GetCampColor(int camp) => GameModule.Config.GetCampColor(camp);

    public CampInfoCfg? GetCampInfoCfg(int camp)
    {
        foreach (var info in CurLevelCfg?.CampInfoCfgs ?? [])
            if (info.CampID == camp) return info;
        return null;
    }

    public SceneObject? GetBossObj(int camp, StarInfoCfg layout) => GetCampModel(camp);

    /// <summary>Returns a model of the camp's towers or boss. Logs an error and returns null if there is none.</summary>
    public SceneObject? GetCampModel(int camp)
    {
        var entity = GetCampInfoCfg(camp)?.EnityID ?? 0;
        var model = LoadPrefabControl.I.GetEntityObject(entity);
        if (model == null) CLog.Error($"resObj == null  entityID={entity}");
        return model;
    }

    public void RemoveStarAllLine(StarEntity star) => WayLineControl.I.RemoveStarAllLine(star);

    // Soldiers

    public ShipEntity GetEmptyShipEntity(int shipId, int camp, bool canRevive)
    {
        ShipEntity? free = null;
        foreach (var ship in shipPool)
            if (!ship.IsActive)
            {
                free = ship;
                break;
            }
        if (free == null) shipPool.Add(free = new());
        free.Init(shipId, camp, canRevive);
        return free;
    }

    /// <summary>
    /// Returns the model of a soldier in the colour of his camp. `kind` is a soldier class if it is below 10, and else an ID in <see cref="ShipConfig"/>.
    /// </summary>
    public SceneObject? GetSoldierObj(int kind, int camp)
    {
        var entity = kind >= FirstOwnShip ? GameModule.Config.GetShipEntityID(kind)
            : camp == PlayerCampID ? PlayerControl.I.GetSkinEntityByType(kind) : PlayerControl.I.GetSkinEntityByRandomType(kind, camp);
        if (LoadPrefabControl.I.GetEntityObject(entity) is not { } soldier) return null;
        soldier.Tag = GetCampTag(camp);
        soldierParts.Clear();
        soldier.GetAllInBranch(soldierParts, inactiveToo: true);
        foreach (var part in soldierParts) SetSoldierColor(part, camp, entity);
        return soldier;
    }

    static string GetCampTag(int camp) => camp switch
    {
        2 => Constant.Tags.Tag6,
        3 => Constant.Tags.Tag7,
        4 => Constant.Tags.Tag8,
        _ => Constant.Tags.Tag5,
    };

    /// <summary>Paints a part of a soldier in the colour of his camp. The model uses this colour for the parts that show the owner.</summary>
    public void SetSoldierColor(Renderer? renderer, int camp, int entityId)
    {
        if (renderer != null) renderer.Colour = GetCampColor(camp);
    }

    /// <summary>Does nothing, because all soldiers share one material, and <see cref="SetSoldierColor"/> distinguishes the camps.</summary>
    public void InitSoldierMaterial() { }

    // Towers

    /// <summary>Loads the tower models of each class, unless they are already loaded.</summary>
    public void InitBaseTowerMesh()
    {
        (go_defense_bastion, defense_bastion_MeshFilters) = LoadModelAndShapes(Constant.Global.DefenseIslandID, go_defense_bastion,
            defense_bastion_MeshFilters);
        (go_attack_bastion, attack_bastion_MeshFilters) = LoadModelAndShapes(Constant.Global.ReinforceIslandID, go_attack_bastion, attack_bastion_MeshFilters);
        (go_general_bastion, general_bastion_MeshFilters) = LoadModelAndShapes(Constant.Global.GeneralIslandID, go_general_bastion,
            general_bastion_MeshFilters);
    }

    static (SceneObject?, MeshRenderer[]) LoadModelAndShapes(int entity, SceneObject? known, MeshRenderer[] shapes)
    {
        if (known != null || LoadPrefabControl.I.GetEntityObject(entity) is not { } model) return (known, shapes);
        model.SetActive(false);
        return (model, [.. model.GetAllInBranch<MeshRenderer>(inactiveToo: true)]);
    }

    public void RefreshTowerStyle()
    {
        foreach (var tower in towerDic.Values) tower.RefreshTowerStyle(GameModule.LocalData?.SceneSkinID ?? 1);
    }

    public void ShowMyCampEffect()
    {
        foreach (var star in GetPlayerTower())
            if (star.StarObj != null) GameModule.Effect.Show(Constant.EffectID.GreenShorten, star.StarObj.Position);
    }
}
