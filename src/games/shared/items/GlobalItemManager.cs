/*
 * Keeps one player's item counts in memory between loading and saving, and turns each change into
 * messages, an analytics event and an updated copy for windows. Init must run first: it parses the
 * saved text, fills the dictionaries and starts the per-frame Update, which triggers the check of
 * purchase limits. Rewards, costs and purchases then change the live records, and OnSave collects
 * these into text again. The host passed to Init supplies the clock, creates items and shows
 * rewards, while optional delegates can take over single steps. OnRelease ends the cycle without
 * saving.
 */
using KVNSDK.NewReport.JsonProperties;

namespace ItemModule;

/// <summary>
/// Manages the player's items. The game passes in the saved text and receives the text to save. Every change of a count passes through <see
/// cref="ChangeItemCount"/>, which notifies all listeners.
/// </summary>
public sealed partial class GlobalItemManager : IItemManager
{
    const int m_statisticsId = 10020;
    const string StatisticsRegister = "CommonGameModule_StatisticsEventResiger", StatisticsSet = "CommonGameModule_StatisticsEventSet";
    const string DamagedFile = "ItemManager.damaged";

    /// <summary>
    /// Cleared on exit and by OnRelease. The next access to Instance then creates an empty manager,
    /// which needs Init again.
    /// </summary>
    static GlobalItemManager? instance;

    /// <summary>
    /// The live records, by item ID. OnSave writes these, whereas a change to a copy in
    /// ItemUserDatas is not saved.
    /// </summary>
    readonly Dictionary<int, ItemUserData> m_itemDatas = [];
    /// <summary>
    /// Handle of the registered Update, or null while none is registered.
    /// </summary>
    int? m_updateId;
    float m_tickTimer;
    /// <summary>The running game's own implementation of the interface, set by <see cref="Init"/>.</summary>
    IItemManager? m_itemManager;
    /// <summary>
    /// Null until Init has run. Until then OnSave returns an empty string and no purchase limits
    /// are restored.
    /// </summary>
    ItemManagerData? m_managerData;

    static GlobalItemManager() => App.Exited += () => instance = null;

    public static GlobalItemManager Instance
    {
        get
        {
            if (instance != null) return instance;
            // Assigned before InitMgr runs, so that code which reads Instance during that call
            // gets this object instead of creating another.
            instance = new();
            ItemConfigMgr.Instance.InitMgr();
            return instance;
        }
    }

    /// <summary>Copies of the item records for windows, by item ID.</summary>
    public Dictionary<int, ItemUserData>? ItemUserDatas { get; private set; }

    // Delegates with which a game replaces the default behaviour. If the last argument is an int, it identifies the caller, or is 0.

    public Func<GameItemConfig, ItemBase?>? GetCommonItem;
    /// <summary>
    /// Replaces the whole of AddRewards, so the delegate must both change the counts and show the
    /// rewards.
    /// </summary>
    public Action<List<RewardData>, int>? AddRewardsDel;
    public Action<List<RewardData>>? AddRewardsByItemSelfDel;
    public Action<List<RewardData>, int>? AddRewardsModelDel;
    public Action<List<RewardData>>? ExpendRewardsDel;
    /// <summary>
    /// Replaces only the analytics event. The Item_Change message is still sent before it.
    /// </summary>
    public Action<int, long, int>? ReportDel;

    public void Init(string? text, IItemManager host)
    {
        // The host comes first, because GetNowDateTime below already asks it for the time.
        m_itemManager = host;
        if (!PlainJson.TryRead(text, out m_managerData))
        {
            // Blank text means that there is no save yet. Other unreadable text is copied aside,
            // because the next save starts from the empty data created here.
            if (!string.IsNullOrWhiteSpace(text)) SaveDamagedCopy(text);
            // A day of -1 equals no real day of the year, so the first check of the limits sees a
            // new day.
            m_managerData = new() { saveTimestamp = -1, lastExitDayOfYear = -1 };
        }
        SynServerTime(TimeHelper.ToTimestampLong(GetNowDateTime()));
        BuildProductDictionaries(m_managerData.productUserDatas);
        BuildItemDictionaries(m_managerData.itemUserDatas);
        // The callback reads Instance when it is called, so it doesn't keep a released manager
        // alive. It returns 0 unless the first argument is an int.
        MsgDispatcher.SendMessage(StatisticsRegister, m_statisticsId,
            (Func<object?[]?, long>)(static args => args is [int itemId, ..] ? Instance.GetItemCount(itemId) : 0));
    }

    static void SaveDamagedCopy(string text)
    {
        CLog.Error("道具存档无法读取，已保留为" + DamagedFile);
        FileManager.Instance.SaveFile(GamePath.Instance.MineGameDataBasePath + DamagedFile, text);
    }

    /// <summary>
    /// Skips records whose item is no longer in the table, and keeps the first of several with the
    /// same ID. Skipped records are also missing from the next save.
    /// </summary>
    void BuildItemDictionaries(List<ItemUserData> saved)
    {
        m_itemDatas.Clear();
        ItemUserDatas = [];
        foreach (var item in saved)
            if (ItemConfigMgr.Instance.dicGameItem.ContainsKey(item.itemId) && m_itemDatas.TryAdd(item.itemId, item)) SyncItemSnapshot(item);
    }

    /// <summary>
    /// Ignores a record that isn't the live one for its ID, such as a clone. An existing copy is
    /// changed in place, so a window that holds it sees the new values.
    /// </summary>
    internal void SyncItemSnapshot(ItemUserData item)
    {
        if (ItemUserDatas == null || m_itemDatas.GetValueOrDefault(item.itemId) != item) return;
        if (ItemUserDatas.TryGetValue(item.itemId, out var copy)) (copy.holdTime, copy.itemCount) = (item.holdTime, item.itemCount);
        else ItemUserDatas.Add(item.itemId, item.Clone());
    }

    /// <summary>
    /// Stores the time and registers Update if that hasn't happened yet, so repeated calls are
    /// harmless. The clock behind GetNowDateTime stays as it is.
    /// </summary>
    public void SynServerTime(long milliseconds)
    {
        if (m_managerData != null) m_managerData.saveTimestamp = milliseconds;
        m_updateId ??= UpdateManager.AddHandle(Update);
    }

    public string OnSave()
    {
        // The lists are rebuilt from the dictionaries, because records created since loading exist
        // only there.
        if (m_managerData == null) return "";
        (m_managerData.productUserDatas, m_managerData.itemUserDatas) = ([.. m_productDatas.Values], [.. m_itemDatas.Values]);
        m_managerData.saveTimestamp = TimeHelper.ToTimestampLong(GetNowDateTime());
        return PlainJson.ConvertToJson(m_managerData);
    }

    public void OnRelease()
    {
        // Without this, UpdateManager would go on calling Update on the released manager.
        if (m_updateId is { } id) UpdateManager.RemoveHandleById(id);
        m_updateId = null;
        ItemConfigMgr.Instance.Dispose();
        instance = null;
    }

    public void Update()
    {
        m_tickTimer += Clock.Delta;
        if (m_tickTimer > 1)
        {
            // Subtracting keeps the fraction: 1.02 leaves 0.02. After a pause of 3.5 seconds, the
            // check runs in this frame and the next two, once per frame.
            m_tickTimer--;
            RestoreDuePurchaseLimits();
        }
        m_itemManager?.Update();
    }

    public DateTime GetNowDateTime() => m_itemManager?.GetNowDateTime() ?? Clock.Now;

    /// <summary>
    /// A null from the delegate passes the request on to the host, so a delegate can handle just
    /// some of the items.
    /// </summary>
    public ItemBase? GetItem(GameItemConfig? row) => row == null ? null : GetCommonItem?.Invoke(row) ?? m_itemManager?.GetItem(row);

    // Counts of items

    public long GetItemCount(int itemId) => m_itemDatas.GetValueOrDefault(itemId)?.itemCount ?? 0;
    /// <summary>Returns whether the player has enough of an item. Always false for an item that he has never had, even if `need` is 0.</summary>
    public bool CheckItemCount(int itemId, long need) => m_itemDatas.TryGetValue(itemId, out var item) && item.itemCount >= need;
    [KnownOutside] public bool CheckGold(long need) => CheckItemCount(ItemConst.ItemId_Gold, need);
    [KnownOutside] public bool CheckDiamond(long need) => CheckItemCount(ItemConst.ItemId_Diamond, need);
    [KnownOutside] public void ChangeGold(long amount) => ChangeItemCount(ItemConst.ItemId_Gold, amount);
    [KnownOutside] public void ChangeDiamond(long amount) => ChangeItemCount(ItemConst.ItemId_Diamond, amount);

    /// <summary>
    /// Overwrites the count and refreshes windows and statistics, but unlike ChangeItemCount sends
    /// no Item_Change message and no analytics event.
    /// </summary>
    [KnownOutside] public void SetItem(int itemId, int count)
    {
        var item = GetOrCreateItem(itemId);
        item.itemCount = count;
        NotifyCountChanged(item);
    }

    /// <summary>Adds or removes items. Doesn't check whether the player has enough.</summary>
    public void ChangeItemCount(int itemId, long amount)
    {
        var item = GetOrCreateItem(itemId);
        item.itemCount += amount;
        NotifyCountChanged(item);
        NotifyAndReportCountChange(item, amount);
    }

    /// <summary>Gives the player an item for a limited time, starting now.</summary>
    [KnownOutside] public void HoldItem(int itemId, int seconds)
    {
        var item = GetOrCreateItem(itemId);
        item.HoldItem(seconds);
        SyncItemSnapshot(item);
    }

    /// <summary>
    /// Doesn't look the ID up in the table. A new record starts with a count of 0, and from then on
    /// CheckItemCount accepts a need of 0 for it.
    /// </summary>
    ItemUserData GetOrCreateItem(int itemId)
    {
        if (!m_itemDatas.TryGetValue(itemId, out var item)) m_itemDatas.Add(itemId, item = new() { itemId = itemId });
        return item;
    }

    void NotifyCountChanged(ItemUserData item)
    {
        PublishItemCount(item);
        // Copies must be current before the message goes out, because listeners may read
        // ItemUserDatas.
        SyncItemSnapshot(item);
        MsgDispatcher.SendMessage(ItemConst.ItemUI_RefreshUserItem, item.itemId);
    }

    internal void PublishItemCount(ItemUserData item) => MsgDispatcher.SendMessage(StatisticsSet, m_statisticsId, item.itemCount, item.itemId);

    void NotifyAndReportCountChange(ItemUserData item, long amount)
    {
        MsgDispatcher.SendMessage(ItemConst.Item_Change, item.itemId, amount);
        if (ReportDel != null)
        {
            ReportDel(item.itemId, amount, 0);
            return;
        }
        // The count has already changed and the messages are sent, so an unknown ID loses only its
        // analytics event.
        if (!ItemConfigMgr.Instance.dicGameItem.TryGetValue(item.itemId, out var row))
        {
            Log.Error($"道具上报错误, 未找到道具id {item.itemId} , 请检查配置");
            return;
        }
        // The event takes the size of the change without its sign. Values beyond the int range are
        // sent as 0 instead of being cut off: 3,000,000,000 becomes 0.
        var (number, count) = (ToIntOrZero(amount < 0 ? -amount : amount), ToIntOrZero(item.itemCount));
        // An amount of 0 goes to the other branch and is reported as a cost of 0.
        if (amount >= 1)
            ReportManager.Send<item_get>(r =>
            {
                r.item_id = row.id;
                r.item_game = row.item_game;
                r.item_type1 = row.type1;
                r.item_type2 = row.type2;
                r.item_number = number;
                r.item_count = count;
            });
        else
            ReportManager.Send<item_cost>(r =>
            {
                r.item_id = row.id;
                r.item_game = row.item_game;
                r.item_type1 = row.type1;
                r.item_type2 = row.type2;
                r.item_number = number;
                r.item_count = count;
            });

        static int ToIntOrZero(long value) => value is >= int.MinValue and <= int.MaxValue ? (int)value : 0;
    }

    // Rewards and costs

    public void AddRewards(List<RewardData> rewards) => AddRewards(rewards, 0);

    public void AddRewards(List<RewardData> rewards, int mode)
    {
        if (AddRewardsDel != null)
        {
            AddRewardsDel(rewards, mode);
            return;
        }
        // Counts change before the host shows the rewards, so its windows can read the new totals.
        // The mode reaches only the delegate.
        AddRewardItems(rewards);
        m_itemManager?.AddRewards(rewards);
    }

    [KnownOutside] public void AddRewardsModel(List<RewardData> rewards) => AddRewardsModel(rewards, 0);

    /// <summary>Adds rewards to the player's items without showing them.</summary>
    [KnownOutside] public void AddRewardsModel(List<RewardData> rewards, int mode)
    {
        if (AddRewardsModelDel != null) AddRewardsModelDel(rewards, mode);
        else AddRewardItems(rewards);
    }

    /// <summary>Gives rewards through the classes of the items, which may do more than change the count.</summary>
    [KnownOutside] public void AddRewardsByItemSelf(List<RewardData> rewards)
    {
        if (AddRewardsByItemSelfDel != null)
        {
            AddRewardsByItemSelfDel(rewards);
            return;
        }
        foreach (var reward in rewards) GetItem(ItemConfigMgr.Instance.GetGameItemConfig(reward.itemId))?.AddItemOnlyModel(reward.itemCount);
        m_itemManager?.AddRewards(rewards);
    }

    public void ExpendReward(List<RewardData> costs)
    {
        if (ExpendRewardsDel != null)
        {
            ExpendRewardsDel(costs);
            return;
        }
        // Costs are listed as positive counts, and -1 turns them into removals: a cost of 5
        // changes the count by -5. Callers must check beforehand whether the player has enough.
        AddRewardItems(costs, -1);
        m_itemManager?.ExpendReward(costs);
    }

    /// <summary>Gives a reward once, and offers to multiply it. The rest is added when the game reports that the player has earned it.</summary>
    [KnownOutside] public void MultiAddReward(ReceiveRewardData data)
    {
        if (data.multi <= 0)
        {
            CLog.Error("倍率不可小于等于0");
            return;
        }
        // The single reward is added at once and the callback adds the rest. With a count of 10
        // and a multiplier of 3, the player gets 10 now and 20 later. The host must call back at
        // most once, because each call adds the rest again.
        AddRewardItems(data.singleRewards);
        if (data.multi == 1) m_itemManager?.AddRewards(data.singleRewards);
        else m_itemManager?.MultiAddReward(data, () =>
        {
            // In this mode the cost is removed only when the host calls back, so declining the
            // offer costs nothing.
            if (data.receiveMode == receiveMode.Item) ExpendReward(data.cost);
            AddRewardItems(data.singleRewards, data.multi - 1);
        });
    }

    /// <summary>Does nothing: only the game's own <see cref="IItemManager"/> can offer to multiply rewards.</summary>
    public void MultiAddReward(ReceiveRewardData data, Action? done) { }

    void AddRewardItems(List<RewardData> rewards, int times = 1)
    {
        // Each entry sends its own messages and event, even if the same item occurs twice in the
        // list.
        foreach (var reward in rewards) ChangeItemCount(reward.itemId, reward.itemCount * times);
    }
}
