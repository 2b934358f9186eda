/*
 * Reads the item, package, reward and product tables and answers lookups by ID or group. InitMgr
 * must run first, because Instance creates an empty object whose lookups find nothing. It loads
 * the four tables and then derives the groupings from them, while the entries of a reward pool are
 * only built when GetRewardItemRanges first asks for them. Dispose and the end of the app drop the
 * instance, so the next access starts empty again.
 */
namespace ItemModule;

/// <summary>Contains the tables of items, packages, rewards and products, also grouped for quick access.</summary>
public sealed class ItemConfigMgr
{
    static ItemConfigMgr? instance;

    /// <summary>
    /// Entries by reward pool ID, kept from the first request until Dispose. Later changes to the
    /// reward table don't reach a pool that is already in here.
    /// </summary>
    readonly Dictionary<int, List<RewardRangeData>> m_rewardRanges = [];

    static ItemConfigMgr() => App.Exited += () => instance = null;

    public static ItemConfigMgr Instance => instance ??= new();

    public readonly Dictionary<int, GameItemConfig> dicGameItem = [];
    public readonly Dictionary<int, GamePackageConfig> dicGamePackage = [];
    public readonly Dictionary<int, GameRewardConfig> dicGameReward = [];
    public readonly Dictionary<int, GameProductConfig> dicGameProduct = [];
    /// <summary>Rows of the package table, by package ID and then by row ID.</summary>
    public Dictionary<int, Dictionary<int, GamePackageConfig>> GamePackageRewards { get; private set; } = [];
    /// <summary>Rows of the reward table, by the ID of the reward pool and then by row ID.</summary>
    public Dictionary<int, Dictionary<int, GameRewardConfig>> GameRewardItems { get; private set; } = [];
    public Dictionary<int, List<GameProductConfig>> groupId_productConfigs { get; } = [];

    public void InitMgr()
    {
        ReadTable(dicGameItem);
        ReadTable(dicGamePackage);
        ReadTable(dicGameReward);
        ReadTable(dicGameProduct);
        GamePackageRewards = GroupRows(dicGamePackage, static row => row.packageId);
        GameRewardItems = GroupRows(dicGameReward, static row => row.rewardId);
        foreach (var group in dicGameProduct.Values.GroupBy(static row => row.groupID)) groupId_productConfigs[group.Key] = [.. group];
    }

    static void ReadTable<T>(Dictionary<int, T> table) where T : BaseConfig
    {
        // The readers fill a dictionary with object keys, so the rows take a detour through this
        // one.
        var rows = new Dictionary<object, T>();
        if (ConfigRead.IsUserEngineJson) ConfigRead.readConfigByEngineJson(rows);
        else ConfigRead.readConfig(rows);
        // The cast unboxes the key, so it must be exactly an int, or it throws. Rows with an ID
        // that is already present are replaced.
        foreach (var (key, row) in rows) table[(int)key] = row;
    }

    /// <summary>
    /// Rows 1 and 2 with group 7 and row 3 with group 8 become 7: {1, 2} and 8: {3}. The inner
    /// dictionaries keep the row IDs as keys.
    /// </summary>
    static Dictionary<int, Dictionary<int, T>> GroupRows<T>(Dictionary<int, T> table, Func<T, int> groupOf) =>
        table.GroupBy(row => groupOf(row.Value)).ToDictionary(static group => group.Key, static group => group.ToDictionary());

    public GameItemConfig? GetGameItemConfig(int id) => Find(dicGameItem, id, "道具表配置中不包含id");
    public GameProductConfig? GetGameProductConfig(int id) => Find(dicGameProduct, id, "商品表配置中不包含id");

    /// <summary>
    /// Callers must handle null, as ItemBase does by giving no reward for an item without a row.
    /// </summary>
    static T? Find<T>(Dictionary<int, T> table, int id, string missing) where T : class
    {
        if (table.GetValueOrDefault(id) is { } row) return row;
        CLog.Error(missing + id);
        return null;
    }

    [KnownOutside] public Dictionary<int, GamePackageConfig> GetPackageRewards(int packageId) => GamePackageRewards.GetValueOrDefault(packageId) ?? [];
    [KnownOutside] public Dictionary<int, GameRewardConfig> GetRewardItems(int rewardId) => GameRewardItems.GetValueOrDefault(rewardId) ?? [];

    /// <summary>Returns the entries of a reward pool for a random selection. The caller can change the list.</summary>
    [KnownOutside] public List<RewardRangeData> GetRewardItemRanges(int rewardId)
    {
        if (!m_rewardRanges.TryGetValue(rewardId, out var entries))
            m_rewardRanges[rewardId] = entries = [.. GetRewardItems(rewardId).Values.Select(static row => new RewardRangeData(row))];
        // Copies only the list. The entries are shared, so changing an entry's weight affects
        // later selections too.
        return [.. entries];
    }

    public void Dispose()
    {
        m_rewardRanges.Clear();
        groupId_productConfigs.Clear();
        instance = null;
    }
}
