namespace Proj_rivo;

/// <summary>Loads the templates, materials and layouts of the battle, and provides objects from pools.</summary>
public sealed class LoadPrefabControl : ControlBase<LoadPrefabControl>, IControl
{
    const string OnlineTestSwitch = "test_control";
    /// <summary>Offset from the ID of a hero to the entity ID of the hero's tower.</summary>
    const int HeroTowerIdOffset = 7000;

    /// <summary>All created objects by entity ID. Inactive ones can be reused.</summary>
    readonly Dictionary<int, List<SceneObject>> entityPools = [];
    readonly Dictionary<int, SceneObject> entityRoots = [];
    /// <summary>Whether the template of each entity has arrived. Those that failed to load count too.</summary>
    readonly Dictionary<int, bool> preloadEntities = [];
    readonly Dictionary<string, Material?> materials = [];
    SceneObject? entityRoot;
    int loadedCount, totalCount;

    public bool ActiveUpdate { get; set; }
    public bool IsLoadprePrefab { get; private set; }
    /// <summary>The layouts that have been read, by <see cref="LevelConfig.SceneId"/>.</summary>
    public Dictionary<int, LevelInfoCfg> Layouts { get; } = [];
    public LevelEditorCfg LvEditCfg { get; private set; } = new();

    public void OnInit() => MsgDispatcher.AddEventListener(Constant.Event.LoadPrefab, OnTemplateLoaded);
    public void Updata(float elapse, float realElapse) { }

    public void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(Constant.Event.LoadPrefab, OnTemplateLoaded);
        instance = null;
    }

    // Preloading before the home page opens

    public void InitPreAsset()
    {
        if (IsLoadprePrefab) return;
        foreach (var id in GameModule.Config.PreLoadEntityIDList)
            if (!GameModule.Resources.CheckLocalAssetHave(id)) preloadEntities[id] = false;
        var missingMaterials = GameModule.Config.PreCampMaterialList.Except(materials.Keys).ToArray();
        (loadedCount, totalCount) = (0, preloadEntities.Count + missingMaterials.Length);
        LvEditCfg = ConfigRead.readConfigVByEngineJson<LevelEditorCfg>() ?? new();
        GameModule.LocalData.MaxLevelID = GameModule.Config.dicLevel.Count - 1;
        ApplyDeveloperSettingsToSave();

        foreach (var id in preloadEntities.Keys.ToArray()) GameModule.Resources.LoadPrefab(id);
        foreach (var name in missingMaterials)
            ResLoadHelper.LoadAsset(GameModule.Config.GetCampMaterialPath(name)!, info => OnMaterialLoaded(name, info));
        // Send the progress in any case: the loading window waits for this message, also if there is nothing to load.
        if (totalCount == 0) Scheduler.RunInNextFrame(UpdatePreloadProgress);
    }

    void ApplyDeveloperSettingsToSave()
    {
        var data = GameModule.LocalData;
        if (LvEditCfg.IsEditor)
        {
            data.LevelID = LvEditCfg.StartLevel;
            (data.IsEditor, data.IsShowGoldfingerBtn) = (true, LvEditCfg.IsShowGoldfingerBtn);
        }
        else if (AppInfoManager.Instance?.GetOnlineConfigParams(OnlineTestSwitch) is { Length: > 0 } online)
            data.IsEditor = data.IsShowGoldfingerBtn = int.TryParse(online, out var value) && value == 1;
    }

    void OnTemplateLoaded(object?[]? args)
    {
        // Also count templates that failed to load. Otherwise the game would wait for them forever.
        if (!args.TryRead(out int id, 1) || !preloadEntities.TryGetValue(id, out var arrived) || arrived) return;
        preloadEntities[id] = true;
        var hero = id - HeroTowerIdOffset;
        if (args![0] is ResourcesInfo tower && GameModule.Config.dicHero.ContainsKey(hero)) GameModule.Config.dicHeroTower[hero] = tower;
        loadedCount++;
        UpdatePreloadProgress();
    }

    void OnMaterialLoaded(string name, ResourcesInfo? info)
    {
        if (!materials.TryAdd(name, info?.mainObject as Material)) return;
        loadedCount++;
        UpdatePreloadProgress();
    }

    void UpdatePreloadProgress()
    {
        IsLoadprePrefab = loadedCount == totalCount;
        if (IsLoadprePrefab) MsgDispatcher.RemoveEventListener(Constant.Event.LoadPrefab, OnTemplateLoaded);
        MsgDispatcher.SendMessage(Constant.Event.LogicLoading, IsLoadprePrefab, totalCount == 0 ? 1f : (float)loadedCount / totalCount);
    }

    // Layouts of the levels

    /// <summary>
    /// Returns the layout of a level, or null if its file must be read first. Then the message "LevelCfgLoad" follows, with null if the file is damaged.
    /// </summary>
    public LevelInfoCfg? GetLevelCfg(int level)
    {
        var scene = GameModule.Config.GetLevelScene(level);
        CLog.LogGreen($"使用的场景编号为={scene}");
        if (Layouts.TryGetValue(scene, out var layout)) return layout;
        var path = Constant.Path.GetPath(Constant.Path.LevelNamePre + scene, Constant.PathEnum.LevelCfg)!;
        ResLoadHelper.LoadAsset(path, info => OnLevelLayoutLoaded(scene, info));
        return null;
    }

    void OnLevelLayoutLoaded(int scene, ResourcesInfo? info)
    {
        if (Layouts.ContainsKey(scene)) return;
        if (PlainJson.TryRead<LevelInfoCfg>((info?.mainObject as TextAsset)?.Text, out var layout)) Layouts[scene] = layout;
        else CLog.Error($"关卡布局 {scene} 读取失败");
        MsgDispatcher.SendMessage(Constant.Event.LevelCfgLoad, layout);
    }

    // Pooled objects

    public SceneObject? GetEntityObject(int entityId)
    {
        if (GetEntityObjRoot(entityId) is not { } root) return null;
        if (!entityPools.TryGetValue(entityId, out var pool)) entityPools[entityId] = pool = [];
        foreach (var free in pool)
            if (!free.IsOwnActive)
            {
                free.SetActive(true);
                return free;
            }
        if (GameModule.Resources.GetPrefab(entityId) is not { } made)
        {
            CLog.Error($"{entityId} ResourcesInfo 不存在！");
            return null;
        }
        made.Name = GameModule.Config.GetEntityAssetName(entityId)!;
        pool.Add(made);
        made.SetParent(root);
        return made;
    }

    /// <summary>Returns the parent of an entity's objects, or null if its template hasn't been loaded.</summary>
    public SceneObject? GetEntityObjRoot(int entityId)
    {
        if (!HasPrefab(entityId)) return null;
        if (entityRoot is not { IsAlive: true }) entityRoot = new("EntityRoot");
        if (!entityRoots.TryGetValue(entityId, out var root))
            entityRoots[entityId] = root = new(GameModule.Config.GetEntityAssetName(entityId)!, entityRoot);
        return root;
    }

    public bool HasPrefab(int entityId) => preloadEntities.GetValueOrDefault(entityId);

    /// <summary>Deactivates an object and moves it back below its parent.</summary>
    [KnownOutside] public void RecycleGameObject(SceneObject? target, string? name = null)
    {
        if (target == null) return;
        target.SetActive(false);
        if (entityRoot?.Find(name ?? target.Name) is { } root) target.SetParent(root);
    }

    [KnownOutside] public bool HasMaterial(string name) => materials.ContainsKey(name);
    [KnownOutside] public Material? GetMaterial(string name) => materials.GetValueOrDefault(name);
    [KnownOutside] public Material? GetEntityMaterial(int entityId, int number) =>
        GameModule.Config.GetEntityAssetName(entityId) is { } name ? GetMaterial($"{name}_{number}") : null;

    [KnownOutside] public void ResetEntityRoot()
    {
        entityPools.Clear();
        entityRoots.Clear();
        entityRoot?.Destroy();
        entityRoot = null;
    }
}
