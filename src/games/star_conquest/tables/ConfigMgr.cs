namespace Proj_rivo;

/// <summary>Holds the game's tables and the values derived from them. They are read once per run of the program.</summary>
[KnownOutside]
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
    public readonly Dictionary<int, ChannelConfig> dicChannel = RegisterTable<ChannelConfig>();
    public readonly Dictionary<int, ChannelProcedureConfig> dicChannelProcedure = RegisterTable<ChannelProcedureConfig>();
    public readonly Dictionary<int, AIConfig> dicAI = RegisterTable<AIConfig>();
    public readonly Dictionary<int, AIBConfig> dicAIB = RegisterTable<AIBConfig>();
    public readonly Dictionary<int, AIReplayFactorConfig> dicAIReplayFactor = RegisterTable<AIReplayFactorConfig>();
    public readonly Dictionary<int, AILevelFactorConfig> dicAILevelFactor = RegisterTable<AILevelFactorConfig>();
    public readonly Dictionary<int, BossConfig> dicBoss = RegisterTable<BossConfig>();
    public readonly Dictionary<int, BossActionBConfig> dicBossActionB = RegisterTable<BossActionBConfig>();
    public readonly Dictionary<int, GameItemConfig> dicGameItem = RegisterTable<GameItemConfig>();
    public readonly Dictionary<int, GameProductConfig> dicGameProduct = RegisterTable<GameProductConfig>();
    public readonly Dictionary<int, LimitedProductConfig> dicLimitedProduct = RegisterTable<LimitedProductConfig>();
    public readonly Dictionary<int, MenuTabConfig> dicMenuTab = RegisterTable<MenuTabConfig>();
    public readonly Dictionary<int, GlobalValueConfig> dicGlobalValue = RegisterTable<GlobalValueConfig>();
    public readonly Dictionary<int, LevelConfig> dicLevel = RegisterTable<LevelConfig>();
    public readonly Dictionary<int, LevelBConfig> dicLevelB = RegisterTable<LevelBConfig>();
    public readonly Dictionary<int, ProductChannelConfig> dicProductChannel = RegisterTable<ProductChannelConfig>();
    public readonly Dictionary<int, UpgradeConfig> dicUpgrade = RegisterTable<UpgradeConfig>();
    public readonly Dictionary<int, GrandRewardsConfig> dicGrandRewards = RegisterTable<GrandRewardsConfig>();
    public readonly Dictionary<int, ShipConfig> dicShip = RegisterTable<ShipConfig>();
    public readonly Dictionary<int, SkinConfig> dicSkin = RegisterTable<SkinConfig>();
    public readonly Dictionary<int, GuideConfig> dicGuide = RegisterTable<GuideConfig>();
    public readonly Dictionary<int, EntityModelConfig> dicEntityModel = RegisterTable<EntityModelConfig>();
    public readonly Dictionary<int, EntityModelWithEyeConfig> dicEntityModelWithEye = RegisterTable<EntityModelWithEyeConfig>();
    public readonly Dictionary<int, DispatchCConfig> dicDispatchC = RegisterTable<DispatchCConfig>();
    public readonly Dictionary<int, DispatchConfig> dicDispatch = RegisterTable<DispatchConfig>();
    public readonly Dictionary<int, DecorateConfig> dicDecorate = RegisterTable<DecorateConfig>();
    public readonly Dictionary<string, CampMaterialConfig> dicCampMaterial = RegisterTable<string, CampMaterialConfig>();
    public readonly Dictionary<int, EffectConfig> dicEffect = RegisterTable<EffectConfig>();
    public readonly Dictionary<int, ActivityInfoConfig> dicActivityInfo = RegisterTable<ActivityInfoConfig>();
    public readonly Dictionary<int, SkinSceneConfig> dicSkinScene = RegisterTable<SkinSceneConfig>();
    public readonly Dictionary<int, HeroConfig> dicHero = RegisterTable<HeroConfig>();
    public readonly Dictionary<int, HeroSkillConfig> dicHeroSkill = RegisterTable<HeroSkillConfig>();
    public readonly Dictionary<int, CampConfig> dicCamp = RegisterTable<CampConfig>();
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
        settingConfig = ConfigRead.readConfigVByEngineJson<SettingConfig>() ?? new();
        IsInitialize = true;
    }

    static Dictionary<int, T> RegisterTable<T>() where T : BaseConfig => RegisterTable<int, T>();

    /// <summary>Returns an empty table, which <see cref="Initialize"/> fills.</summary>
    static Dictionary<K, T> RegisterTable<K, T>() where K : notnull where T : BaseConfig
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
