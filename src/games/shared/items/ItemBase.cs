using KVNSDK.NewReport.JsonProperties;

namespace ItemModule;

/// <summary>One kind of item, for one request. The games' items do more than be counted.</summary>
public class ItemBase
{
    public GameItemConfig? ItemConfig;

    public ItemBase(int itemId) => ItemConfig = ItemConfigMgr.Instance.GetGameItemConfig(itemId);

    /// <summary>Gives so many to the player, and shows it.</summary>
    public virtual void AddItem(long count)
    {
        if (!GlobalData.UseGameCollectionNetVersion) GlobalItemManager.Instance.AddRewards(ItemToReward(count));
    }

    /// <summary>Only counts them.</summary>
    public virtual void AddItemOnlyModel(long count) => GlobalItemManager.Instance.AddRewardsModel(ItemToReward(count));

    public virtual List<RewardData> ItemToReward(long count) => ItemConfig == null ? [] : [new(ItemConfig.id, count)];

    /// <summary>Tells of the use; the count stays.</summary>
    public virtual void Use(long count)
    {
        if (ItemConfig == null) return;
        MsgDispatcher.SendMessage(ItemConst.Item_Use, ItemConfig.id, count);
        if (ReportManager.Instance is not { } reports) return;
        var record = reports.GetNewReportJsonData<item_use>(true);
        (record.item_id, record.item_game, record.item_type1, record.item_type2) = (ItemConfig.id, ItemConfig.item_game, ItemConfig.type1, ItemConfig.type2);
        reports.NewReport_item_use(record);
    }
}
