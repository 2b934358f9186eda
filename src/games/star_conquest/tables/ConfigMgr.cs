namespace Proj_rivo;

/// <summary>Holds the game's tables and the values derived from them. They are read once per run of the program.</summary>
public sealed partial class ConfigMgr
{
    static ConfigMgr? instance;

    /// <summary>Functions that fill one table each, in the order in which the tables are declared.</summary>
    static readonly List<Action> tableReaders = [];

    static ConfigMgr() => App.Exited += static () =>
    {
        instance = null;
        tableReaders.Clear();
    };

    public static ConfigMgr Instance => instance ??= new();

    public bool IsInitialize { get; private set; }

    // A new table needs one line here, a class for its rows, and a file with the name of that class in Data/Config.
    public readonly Dictionary<int, ChannelConfig> dicChannel = CreateAndRegisterTable<ChannelConfig>();
    public readonly Dictionary<int, ChannelProcedureConfig> dicChannelProcedure = CreateAndRegisterTable<ChannelProcedureConfig>();
    public readonly Dictionary<int, AIConfig> dicAI = CreateAndRegisterTable<AIConfig>();
    public readonly Dictionary<int, AIBConfig> dicAIB = CreateAndRegisterTable<AIBConfig>();
    public readonly Dictionary<int, AIReplayFactorConfig> dicAIReplayFactor = CreateAndRegisterTable<AIReplayFactorConfig>();
    public readonly Dictionary<int, AILevelFactorConfig> dicAILevelFactor = CreateAndRegisterTable<AILevelFactorConfig>();
    public readonly Dictionary<int, BossConfig> dicBoss = CreateAndRegisterTable<BossConfig>();
    public readonly Dictionary<int, BossActionBConfig> dicBossActionB = CreateAndRegisterTable<BossActionBConfig>();
    public readonly Dictionary<int, GameItemConfig> dicGameItem = CreateAndRegisterTable<GameItemConfig>();
    public readonly Dictionary<int, GameProductConfig> dicGameProduct = CreateAndRegisterTable<GameProductConfig>();
    public readonly Dictionary<int, LimitedProductConfig> dicLimitedProduct = CreateAndRegisterTable<LimitedProductConfig>();
    public readonly Dictionary<int, MenuTabConfig> dicMenuTab = CreateAndRegisterTable<MenuTabConfig>();
    public readonly Dictionary<int, GlobalValueConfig> dicGlobalValue = CreateAndRegisterTable<GlobalValueConfig>();
    public readonly Dictionary<int, LevelConfig> dicLevel = CreateAndRegisterTable<LevelConfig>();
    public readonly Dictionary<int, LevelBConfig> dicLevelB = CreateAndRegisterTable<LevelBConfig>();
    public readonly Dictionary<int, ProductChannelConfig> dicProductChannel = CreateAndRegisterTable<ProductChannelConfig>();
    public readonly Dictionary<int, UpgradeConfig> dicUpgrade = CreateAndRegisterTable<UpgradeConfig>();
    public readonly Dictionary<int, GrandRewardsConfig> dicGrandRewards = CreateAndRegisterTable<GrandRewardsConfig>();
    public readonly Dictionary<int, ShipConfig> dicShip = CreateAndRegisterTable<ShipConfig>();
    public readonly Dictionary<int, SkinConfig> dicSkin = CreateAndRegisterTable<SkinConfig>();
    public readonly Dictionary<int, GuideConfig> dicGuide = CreateAndRegisterTable<GuideConfig>();
    public readonly Dictionary<int, EntityModelConfig> dicEntityModel = CreateAndRegisterTable<EntityModelConfig>();
    public readonly Dictionary<int, EntityModelWithEyeConfig> dicEntityModelWithEye = CreateAndRegisterTable<EntityModelWithEyeConfig>();
    public readonly Dictionary<int, DispatchCConfig> dicDispatchC = CreateAndRegisterTable<DispatchCConfig>();
    public readonly Dictionary<int, DispatchConfig> dicDispatch = CreateAndRegisterTable<DispatchConfig>();
    public readonly Dictionary<int, DecorateConfig> dicDecorate = CreateAndRegisterTable<DecorateConfig>();
    public readonly Dictionary<string, CampMaterialConfig> dicCampMaterial = CreateAndRegisterTable<string, CampMaterialConfig>();
    public readonly Dictionary<int, EffectConfig> dicEffect = CreateAndRegisterTable<EffectConfig>();
    public readonly Dictionary<int, ActivityInfoConfig> dicActivityInfo = CreateAndRegisterTable<ActivityInfoConfig>();
    public readonly Dictionary<int, SkinSceneConfig> dicSkinScene = CreateAndRegisterTable<SkinSceneConfig>();
    public readonly Dictionary<int, HeroConfig> dicHero = CreateAndRegisterTable<HeroConfig>();
    public readonly Dictionary<int, HeroSkillConfig> dicHeroSkill = CreateAndRegisterTable<HeroSkillConfig>();
    public readonly Dictionary<int, CampConfig> dicCamp = CreateAndRegisterTable<CampConfig>();
    // Tables with a single record. If the file is missing, the class's default values are used.
    public FuncSettingConfig funcSettingConfig = new();
    public SettingConfig settingConfig = new();

    ConfigMgr() { }

    public void SetConfigABRes(ResourcesInfo resources) => ConfigRead.configRes = resources;

    /// <summary>Reads all tables on the first call.</summary>
    public void Initialize()
    {
        ConfigRead.IsUserEngineJson = true;
        if (IsInitialize) return;
        foreach (var read in tableReaders) read();
        funcSettingConfig = ConfigRead.readConfigVByEngineJson<FuncSettingConfig>() ?? new();
        // Switch the models with eyes off if they are missing, because the home page would be empty.
        funcSettingConfig.ModelWithEye &= dicEntityModelWithEye.Count > 0;
        if (funcSettingConfig.HeroPreUnlockLevel == 0) funcSettingConfig.HeroPreUnlockLevel = FirstHeroLevel;
        settingConfig = ConfigRead.readConfigVByEngineJson<SettingConfig>() ?? new();
        IsInitialize = true;
    }

    static Dictionary<int, T> CreateAndRegisterTable<T>() where T : BaseConfig => CreateAndRegisterTable<int, T>();

    /// <summary>Returns an empty table, which <see cref="Initialize"/> fills.</summary>
    static Dictionary<K, T> CreateAndRegisterTable<K, T>() where K : notnull where T : BaseConfig
    {
        var table = new Dictionary<K, T>();
        tableReaders.Add(() => ReadTable(table));
        return table;
    }

    /// <summary>Reads the rows into a table with typed keys, because looking up an int as an object would create garbage.</summary>
    static void ReadTable<K, T>(Dictionary<K, T> table) where K : notnull where T : BaseConfig
    {
        var rows = new Dictionary<object, T>();
        ConfigRead.readConfigByEngineJson(rows);
        foreach (var (key, row) in rows) table.Add((K)key, row);
    }
}
