namespace Proj_rivo;

/// <summary>The game's tables, and what is derived from them. Read once for all visits to the game.</summary>
public sealed partial class ConfigMgr
{
    static ConfigMgr? instance;

    static ConfigMgr() => App.Exited += () => instance = null;

    public static ConfigMgr Instance => instance ??= new();

    public bool IsInitialize { get; private set; }

    public readonly Dictionary<int, ChannelConfig> dicChannel = [];
    public readonly Dictionary<int, ChannelProcedureConfig> dicChannelProcedure = [];
    public readonly Dictionary<int, AIConfig> dicAI = [];
    public readonly Dictionary<int, AIBConfig> dicAIB = [];
    public readonly Dictionary<int, AIReplayFactorConfig> dicAIReplayFactor = [];
    public readonly Dictionary<int, AILevelFactorConfig> dicAILevelFactor = [];
    public readonly Dictionary<int, BossConfig> dicBoss = [];
    public readonly Dictionary<int, BossActionBConfig> dicBossActionB = [];
    public readonly Dictionary<int, GameItemConfig> dicGameItem = [];
    public readonly Dictionary<int, GameProductConfig> dicGameProduct = [];
    public readonly Dictionary<int, LimitedProductConfig> dicLimitedProduct = [];
    public readonly Dictionary<int, MenuTabConfig> dicMenuTab = [];
    public readonly Dictionary<int, GlobalValueConfig> dicGlobalValue = [];
    public readonly Dictionary<int, LevelConfig> dicLevel = [];
    public readonly Dictionary<int, LevelBConfig> dicLevelB = [];
    public readonly Dictionary<int, ProductChannelConfig> dicProductChannel = [];
    public readonly Dictionary<int, UpgradeConfig> dicUpgrade = [];
    public readonly Dictionary<int, GrandRewardsConfig> dicGrandRewards = [];
    public readonly Dictionary<int, ShipConfig> dicShip = [];
    public readonly Dictionary<int, SkinConfig> dicSkin = [];
    public readonly Dictionary<int, GuideConfig> dicGuide = [];
    public readonly Dictionary<int, EntityModelConfig> dicEntityModel = [];
    public readonly Dictionary<int, EntityModelWithEyeConfig> dicEntityModelWithEye = [];
    public readonly Dictionary<int, DispatchCConfig> dicDispatchC = [];
    public readonly Dictionary<int, DispatchConfig> dicDispatch = [];
    public readonly Dictionary<int, DecorateConfig> dicDecorate = [];
    public readonly Dictionary<string, CampMaterialConfig> dicCampMaterial = [];
    public readonly Dictionary<int, EffectConfig> dicEffect = [];
    public readonly Dictionary<int, ActivityInfoConfig> dicActivityInfo = [];
    public readonly Dictionary<int, SkinSceneConfig> dicSkinScene = [];
    public readonly Dictionary<int, HeroConfig> dicHero = [];
    public readonly Dictionary<int, HeroSkillConfig> dicHeroSkill = [];
    public readonly Dictionary<int, CampConfig> dicCamp = [];
    public FuncSettingConfig funcSettingConfig = new();
    public SettingConfig settingConfig = new();

    ConfigMgr() { }

    public void SetConfigABRes(ResourcesInfo resources) => ConfigRead.configRes = resources;

    /// <summary>Reads everything, the first time.</summary>
    public void Initialize()
    {
        ConfigRead.IsUserEngineJson = true;
        if (IsInitialize) return;
        Read(dicChannel);
        Read(dicChannelProcedure);
        Read(dicAI);
        Read(dicAIB);
        Read(dicAIReplayFactor);
        Read(dicAILevelFactor);
        Read(dicBoss);
        Read(dicBossActionB);
        Read(dicGameItem);
        Read(dicGameProduct);
        Read(dicLimitedProduct);
        Read(dicMenuTab);
        Read(dicGlobalValue);
        Read(dicLevel);
        Read(dicLevelB);
        Read(dicProductChannel);
        Read(dicUpgrade);
        Read(dicGrandRewards);
        Read(dicShip);
        Read(dicSkin);
        Read(dicGuide);
        Read(dicEntityModel);
        Read(dicEntityModelWithEye);
        Read(dicDispatchC);
        Read(dicDispatch);
        Read(dicDecorate);
        Read(dicCampMaterial);
        Read(dicEffect);
        Read(dicActivityInfo);
        Read(dicSkinScene);
        Read(dicHero);
        Read(dicHeroSkill);
        Read(dicCamp);
        // A missing record has the defaults of its class.
        funcSettingConfig = ConfigRead.readConfigVByEngineJson<FuncSettingConfig>() ?? new();
        // Without soldiers that have eyes the home page would stand empty.
        funcSettingConfig.ModelWithEye &= dicEntityModelWithEye.Count > 0;
        settingConfig = ConfigRead.readConfigVByEngineJson<SettingConfig>() ?? new();
        IsInitialize = true;
    }

    /// <summary>Keys of their own type cost nothing to look up.</summary>
    static void Read<K, T>(Dictionary<K, T> table) where K : notnull where T : BaseConfig
    {
        var rows = new Dictionary<object, T>();
        ConfigRead.readConfigByEngineJson(rows);
        foreach (var (key, row) in rows) table.Add((K)key, row);
    }
}
