/*
 * Reads the tables into dictionaries by ID, and can then replace levels, fighter prices and
 * fighters with variant rows. Initialize has to run first, then ProcessControl.InitProcedure,
 * which looks up the variant in these tables, and then InitChanelData, which acts on it. Other
 * code reads the dictionaries through the shared Instance, which is dropped when the app exits.
 */
namespace Proj_serka;

/// <summary>
/// Contains the tables of the game. They are read once and kept when the player leaves the game. Three of them have variants for A/B tests, which can replace
/// them when the game starts.
/// </summary>
public sealed class ConfigMgr
{
    static ConfigMgr? instance;

    static ConfigMgr() => App.Exited += () => instance = null;

    public static ConfigMgr Instance => instance ??= new();

    public bool IsInitialize { get; private set; }

    public readonly Dictionary<int, ChannelConfig> dicChannel = [];
    public readonly Dictionary<int, ChannelProcedureConfig> dicChannelProcedure = [];
    public readonly Dictionary<int, LevelConfig> dicLevel = [];
    public readonly Dictionary<int, CharacterPurchaseConfig> dicCharacterPurchase = [];
    public readonly Dictionary<int, LevelBConfig> dicLevelB = [];
    public readonly Dictionary<int, CharacterPurchaseBConfig> dicCharacterPurchaseB = [];
    public readonly Dictionary<int, MapConfig> dicMap = [];
    public readonly Dictionary<int, SkillConfig> dicSkill = [];
    public readonly Dictionary<int, SkinConfig> dicSkin = [];
    public readonly Dictionary<int, CharacterConfig> dicCharacter = [];
    public readonly Dictionary<int, CharacterBConfig> dicCharacterB = [];
    public SettingConfig settingConfig { get; private set; } = new();

    public void SetConfigABRes(ResourcesInfo resources) => ConfigRead.configRes = resources;

    public void Initialize()
    {
        ConfigRead.IsUserEngineJson = true;
        // A second read would throw, because ReadTable adds keys that the dictionaries already
        // contain.
        if (IsInitialize) return;
        ReadTable(dicChannel);
        ReadTable(dicChannelProcedure);
        ReadTable(dicLevel);
        ReadTable(dicCharacterPurchase);
        ReadTable(dicLevelB);
        ReadTable(dicCharacterPurchaseB);
        ReadTable(dicMap);
        ReadTable(dicSkill);
        ReadTable(dicSkin);
        ReadTable(dicCharacter);
        ReadTable(dicCharacterB);
        // If the reader returns null, the object with default values stays, so settingConfig is
        // never null.
        settingConfig = ConfigRead.readConfigVByEngineJson<SettingConfig>() ?? settingConfig;
        IsInitialize = true;
    }

    static void ReadTable<T>(Dictionary<int, T> table) where T : BaseConfig
    {
        // The reader is given a dictionary with object keys, so the rows go through a temporary
        // one. The cast only unboxes an int: a key of another type, even long, throws.
        var rows = new Dictionary<object, T>();
        ConfigRead.readConfigByEngineJson(rows);
        foreach (var (key, row) in rows) table.Add((int)key, row);
    }

    /// <summary>Replaces tables with their variants if the player's A/B test group uses them.</summary>
    public void InitChanelData()
    {
        // Until InitProcedure has chosen a row, configType is 0 and the normal tables stay.
        if (ProcessControl.I.procedureConfig.configType != ChannelProcedureConfig.Variant) return;
        ApplyVariantTables(dicLevel, dicLevelB);
        ApplyVariantTables(dicCharacterPurchase, dicCharacterPurchaseB);
        ApplyVariantTables(dicCharacter, dicCharacterB);
    }

    /// <summary>
    /// TVariant must derive from T, so that variant rows can stand in a table of normal rows.
    /// </summary>
    static void ApplyVariantTables<T, TVariant>(Dictionary<int, T> table, Dictionary<int, TVariant> variant) where TVariant : T
    {
        if (ConfigRead.TryReplaceRowsByVariant(table, variant)) Log.Info("[AB配置] 替换为B包关卡");
    }
}
