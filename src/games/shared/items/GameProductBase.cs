namespace ItemModule;

/// <summary>
/// A product as a shop offers it. Before an advert or a payment the shop asks <see cref="CheckOrder"/>, and
/// calls <see cref="Buy"/> when that has succeeded; items are charged by the purchase itself.
/// </summary>
[KnownOutside("For games with a shop.")]
public class GameProductBase
{
    /// <summary>The key of the player's record. The shop gives each product its own; with 0 the product finds one.</summary>
    public int uid;
    /// <summary>None when the item isn't known; then nobody can buy it.</summary>
    public ItemBase? GameItem;
    public GameProductConfig ProductConfig;
    /// <summary>Multiplies what a purchase costs and what it gives.</summary>
    public int ProductCount;

    public GameProductBase(GameProductConfig row, int uid, int count)
    {
        (ProductConfig, this.uid, ProductCount) = (row, uid, count);
        if (uid == 0)
        {
            CLog.Warning("未传入UID，使用用户商品数据存档中第一个遍历到的配置ID相同的数据的UID");
            this.uid = GlobalItemManager.Instance.ProductUserDatas?.Values.FirstOrDefault(product => product.productId == row.id)?.UID ?? 0;
        }
        if (ItemConfigMgr.Instance.dicGameItem.TryGetValue(row.itemId, out var item)) GameItem = GlobalItemManager.Instance.GetItem(item);
        else Log.Error($"当前商品的道具id不存在 商品id: {row.id} 道具Id: {row.itemId}");
    }

    /// <summary>Whether the player may buy it so many times in this way.</summary>
    public virtual bool CheckOrder(int times = 1, ProductBuyType buyType = ProductBuyType.None, int costItemId = 0)
    {
        buyType = OrOldType(buyType);
        if (GameItem == null || times < 1) return false;
        var record = GlobalItemManager.Instance.OpenProduct(this);
        var isLimited = ProductConfig.buyLimit is >= (int)ProductRestrictType.Forever and <= (int)ProductRestrictType.WeekDays;
        return CanPay(record, times, buyType, costItemId) && (!isLimited || record.GetCanBuyCounts(buyType, costItemId) >= times);
    }

    bool CanPay(ProductUserData record, int times, ProductBuyType buyType, int costItemId)
    {
        switch (buyType)
        {
            case ProductBuyType.Ad or ProductBuyType.Purchasing or ProductBuyType.Free:
                return true;
            case ProductBuyType.ItemExchange:
                return record.IsPaidWith(costItemId)
                    && GlobalItemManager.Instance.CheckItemCount(costItemId, record.GetConsumeItemPrice(costItemId, times) * ProductCount);
            default:
                Log.Error($"商品没有{buyType}获取方式 商品id:{ProductConfig.id} ");
                return false;
        }
    }

    /// <summary>The tag comes back with the call and the message that tell of the purchase.</summary>
    public virtual void Buy(int requestTag, Action<int>? onBought = null, int times = 1, ProductBuyType buyType = ProductBuyType.None, int costItemId = 0)
    {
        buyType = OrOldType(buyType);
        // Money has been paid by now, whatever has become of the limit meanwhile.
        if (buyType == ProductBuyType.Purchasing || CheckOrder(times, buyType, costItemId))
            GlobalItemManager.Instance.BuyProduct(this, buyType, requestTag, onBought, times, costItemId);
    }

    ProductBuyType OrOldType(ProductBuyType buyType)
    {
        if (buyType != ProductBuyType.None) return buyType;
        CLog.Warning("未传入购买类型，默认使用老版本商品配置表的getType字段");
        return (ProductBuyType)ProductConfig.getType;
    }
}
