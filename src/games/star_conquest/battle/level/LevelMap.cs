using Proj_rivo.Player;

namespace Proj_rivo;

/// <summary>
/// The map of the current level: its towers, camps, obstacles and soldiers, and their models. Inactive objects are reused, also in later levels.
/// </summary>
sealed class LevelMap
{
    const int Player = Constant.Global.PlayCampID, FirstSpecialSoldier = 20;

    readonly List<StarEntity> campStars = [], playersStars = [], playersAndNeutralStars = [];
    readonly List<MeshRenderer> soldierParts = [];

    public LevelInfoCfg? Layout { get; set; }
    /// <summary>The towers and the boss of the level, in the order of the layout.</summary>
    public List<StarEntity> Stars { get; } = [];
    /// <summary>All towers and bosses. Inactive ones are reused in later levels.</summary>
    public List<StarEntity> AllStars { get; } = [];
    /// <summary>The towers of the level by <see cref="StarEntity.IndexID"/>.</summary>
    public Dictionary<int, Tower> Towers { get; } = [];
    public Boss? Boss { get; private set; }
    public List<StarCampInfo> Camps { get; } = [];
    /// <summary>Number of troops on all towers that aren't neutral, at the last call of <see cref="CountTowersAndTroops"/>.</summary>
    public int OwnedTroops { get; private set; }
    public List<SceneObject> Obstacles { get; } = [];
    public List<ShipEntity> Soldiers { get; } = [];

    // Building and clearing

    /// <summary>Builds the map from <see cref="Layout"/>. Returns false if the layout is missing or damaged.</summary>
    public bool TryBuild()
    {
        if (Layout == null || !AreBossKindsDefined(Layout)) return false;
        BuildStars(Layout);
        BuildObstacles(Layout);
        return true;
    }

    /// <summary>Returns false, and logs an error, if the boss of the layout isn't in <see cref="Boss.All"/>.</summary>
    static bool AreBossKindsDefined(LevelInfoCfg layout)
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
        Towers.Clear();
        for (var i = 1; i <= layout.StarInfoCfgs.Length; i++)
        {
            var entry = layout.StarInfoCfgs[i - 1];
            if (entry.CampID < Constant.Global.FirstBossCampID) Stars.Add(Towers[i] = GetFreeTower());
            else Stars.Add(Boss = GetFreeBoss(entry.CampID));
            Stars[^1].Init(i, entry);
        }
        RefreshTowerStyle();
    }

    Tower GetFreeTower() => AllStars.Find(static star => star is Tower { IsActive: false }) as Tower ?? AddStar(new Tower());

    Boss GetFreeBoss(int camp) =>
        AllStars.Find(star => star is Boss { IsActive: false } boss && boss.Kind.Camp == camp) as Boss ?? AddStar(Boss.FindKindByCamp(camp)!.Create());

    T AddStar<T>(T star) where T : StarEntity
    {
        AllStars.Add(star);
        return star;
    }

    void BuildObstacles(LevelInfoCfg layout)
    {
        foreach (var entry in layout.ObstacleInfoCfgs ?? [])
        {
            if (LoadPrefabControl.I.GetEntityObject(entry.EnityID) is not { } obstacle) continue;
            entry.SetTransform(obstacle);
            ShowIslandVariant(obstacle);
            Obstacles.Add(obstacle);
        }
    }

    /// <summary>
    /// Shows the variant of an obstacle for the skin of the islands, or the first one if this skin has none. Some obstacles have no variants.
    /// </summary>
    static void ShowIslandVariant(SceneObject obstacle)
    {
        var variants = obstacle.Find(BlockerShake.Shape)?.Children ?? [];
        var shown = (GameModule.LocalData?.SceneSkinID ?? 1) - 1;
        if (shown >= variants.Count) shown = 0;
        for (var i = 0; i < variants.Count; i++) variants[i].SetActive(i == shown);
    }

    public void Clear()
    {
        Boss = null;
        foreach (var obstacle in Obstacles) obstacle.SetActive(false);
        Obstacles.Clear();
        foreach (var camp in Camps)
            if (camp.IsActive) camp.Clear();
        foreach (var star in Stars) star.Clear();
        Stars.Clear();
    }

    // Towers

    public StarEntity? FindStar(SceneObject? target)
    {
        if (target == null) return null;
        foreach (var star in Stars)
            if (star.StarObj == target) return star;
        return null;
    }

    public StarEntity? FindStar(int index)
    {
        foreach (var star in Stars)
            if (star.IndexID == index) return star;
        return null;
    }

    // A returned list is only valid until the next call of the same query
    public List<StarEntity> GetStarsOfCamp(int camp) => CollectStarsOfTwoCamps(campStars, camp, camp);
    public List<StarEntity> GetPlayersStars() => CollectStarsOfTwoCamps(playersStars, Player, Player);
    public List<StarEntity> GetPlayersAndNeutralStars() => CollectStarsOfTwoCamps(playersAndNeutralStars, Player, 0);

    List<StarEntity> CollectStarsOfTwoCamps(List<StarEntity> found, int camp, int otherCamp)
    {
        found.Clear();
        foreach (var star in Stars)
            if (star.CampID == camp || star.CampID == otherCamp) found.Add(star);
        return found;
    }

    /// <summary>Shows the decoration that belongs to the skin of the islands.</summary>
    public void RefreshTowerStyle()
    {
        foreach (var tower in Towers.Values) tower.RefreshTowerStyle(GameModule.LocalData?.SceneSkinID ?? 1);
    }

    /// <summary>Returns a model of the camp's towers or boss. Logs an error and returns null if there is none.</summary>
    public SceneObject? CreateCampModel(int camp)
    {
        var entity = Layout?.FindCamp(camp)?.EnityID ?? 0;
        var model = LoadPrefabControl.I.GetEntityObject(entity);
        if (model == null) CLog.Error($"resObj == null  entityID={entity}");
        return model;
    }

    // The models from which towers take their meshes: one model for each soldier class, with one mesh for each size

    public Dictionary<SoldierClass, Bastion> Bastions { get; } =
        SoldierClass.All.ToDictionary(static soldierClass => soldierClass, static soldierClass => new Bastion(soldierClass.TowerEntity));

    public void LoadBastions()
    {
        foreach (var bastion in Bastions.Values) bastion.LoadOnce();
    }

    public sealed class Bastion(int entity)
    {
        public SceneObject? Model { get; private set; }
        public MeshRenderer[] Shapes { get; private set; } = [];

        public void LoadOnce()
        {
            if (Model != null || LoadPrefabControl.I.GetEntityObject(entity) is not { } model) return;
            model.SetActive(false);
            (Model, Shapes) = (model, [.. model.GetAllInBranch<MeshRenderer>(inactiveToo: true)]);
        }
    }

    // Camps

    /// <summary>Counts the towers and troops of the camps. A camp that gets its first tower is added to <see cref="Camps"/>.</summary>
    public void CountTowersAndTroops()
    {
        var lastIndex = 0;
        foreach (var camp in Camps)
        {
            if (!camp.IsActive) continue;
            (camp.StarNum, camp.SumScore) = (0, 0);
            if (camp.CampID != 0) lastIndex = Math.Max(lastIndex, camp.Index);
        }
        OwnedTroops = 0;
        foreach (var star in Stars)
        {
            var camp = FindCamp(star.CampID) ?? AddCamp(star.CampID, ref lastIndex);
            camp.StarNum++;
            camp.SumScore += star.ScoreNum;
            if (star.CampID != 0) OwnedTroops += star.ScoreNum;
        }
    }

    /// <summary>Adds a camp. The indices put the player first, then the computer camps, and the neutral towers last.</summary>
    /// <param name="lastIndex">The highest index of a computer camp so far, or 0.</param>
    StarCampInfo AddCamp(int camp, ref int lastIndex)
    {
        var free = Camps.Find(static candidate => !candidate.IsActive);
        if (free == null) Camps.Add(free = new());
        var index = camp == Player ? 0 : camp == 0 ? Constant.Global.CampSumNum : ++lastIndex;
        free.Init(index, camp, GameModule.Config.GetCampColor(camp));
        return free;
    }

    public StarCampInfo? FindCamp(int camp)
    {
        foreach (var info in Camps)
            if (info.IsActive && info.CampID == camp) return info;
        return null;
    }

    public StarCampInfo? FindCampAtIndex(int index)
    {
        foreach (var info in Camps)
            if (info.IsActive && info.Index == index) return info;
        return null;
    }

    // Soldiers

    public ShipEntity GetOrCreateUnusedSoldier()
    {
        foreach (var soldier in Soldiers)
            if (!soldier.IsActive) return soldier;
        var added = new ShipEntity();
        Soldiers.Add(added);
        return added;
    }

    /// <summary>
    /// Returns the model of a soldier in the colour of his camp. `kind` is his <see cref="ShipConfig.shipType"/>. Soldiers of a class wear the camp's skin for
    /// this class, and special soldiers have a model of their own.
    /// </summary>
    public SceneObject? CreateSoldierModel(int kind, int camp)
    {
        var shownClass = SoldierClass.GetShownClassId(kind);
        var entity = kind >= FirstSpecialSoldier ? GameModule.Config.GetShipEntityID(kind)
            : camp == Player ? PlayerControl.I.GetSkinEntityByType(shownClass) : PlayerControl.I.GetSkinEntityByRandomType(shownClass, camp);
        if (LoadPrefabControl.I.GetEntityObject(entity) is not { } soldier) return null;
        soldier.Tag = GetCampTag(camp);
        soldierParts.Clear();
        soldier.GetAllInBranch(soldierParts, inactiveToo: true);
        foreach (var part in soldierParts) PaintSoldier(part, camp);
        return soldier;
    }

    /// <summary>Paints a part of a soldier in the colour of his camp. The model uses this colour for the parts that show the owner.</summary>
    public static void PaintSoldier(Renderer part, int camp) => part.Colour = GameModule.Config.GetCampColor(camp);

    /// <summary>Returns the tag that marks the soldiers of a camp. Nothing here reads it.</summary>
    static string GetCampTag(int camp) => camp switch
    {
        2 => Constant.Tags.Tag6,
        3 => Constant.Tags.Tag7,
        4 => Constant.Tags.Tag8,
        _ => Constant.Tags.Tag5,
    };
}
