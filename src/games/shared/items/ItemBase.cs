using KVNSDK.NewReport.JsonProperties;

namespace ItemModule;

/// <summary>An item that can be given to the player or used. Subclasses in the games can do more than change its count.</summary>
public class ItemBase
{
    public GameItemConfig? ItemConfig;

    public ItemBase(int itemId) => ItemConfig = ItemConfigMgr.Instance.GetGameItemConfig(itemId);

    /// <summary>Gives the player `count` of this item and shows them.</summary>
    public virtual void AddItem(long count)
    {
        if (!GlobalData.UseGameCollectionNetVersion) GlobalItemManager.Instance.AddRewards(ItemToReward(count));
    }

    /// <summary>Gives the player `count` of this item without showing them.</summary>
    public virtual void AddItemOnlyModel(long count) => GlobalItemManager.Instance.AddRewardsModel(ItemToReward(count));

    public virtual List<RewardData> ItemToReward(long count) => ItemConfig == null ? [] : [new(ItemConfig.id, count)];

    /// <summary>Notifies listeners and the statistics that the item was used. Doesn't reduce the number that the player owns.</summary>
    public virtual void Use(long count)
    {
        if (ItemConfig == null) return;
        MsgDispatcher.SendMessage(ItemConst.Item_Use, ItemConfig.id, count);
        ReportManager.Send<item_use>(record => (record.item_id, record.item_game, record.item_type1, record.item_type2) =
            (ItemConfig.id, ItemConfig.item_game, ItemConfig.type1, ItemConfig.type2));
    }
}
