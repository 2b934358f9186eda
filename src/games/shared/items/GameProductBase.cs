namespace ItemModule;

/// <summary>
/// A product in a shop. Before an advert or a payment, the shop calls <see cref="CheckOrder"/>. When that advert or payment has succeeded, it calls <see
/// cref="Buy"/>. If the price is paid in items, <see cref="Buy"/> also removes them.
/// </summary>
[KnownOutside("For games with a shop.")]
public class GameProductBase
{
    /// <summary>
    /// Key of the player's saved record for this product. Each product of a shop has its own. With 0, the constructor uses the first record with the same
    /// product ID.
    /// </summary>
    public int uid;
    /// <summary>Item that is sold, or null if its ID is unknown. Then the product can't be bought.</summary>
    public ItemBase? GameItem;
    public GameProductConfig ProductConfig;
    /// <summary>Factor for the price and for the number of items in a purchase.</summary>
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

    /// <summary>Returns whether the player can buy the product `times` times with this type of purchase.</summary>
    public virtual bool CheckOrder(int times = 1, ProductBuyType buyType = ProductBuyType.None, int costItemId = 0)
    {
        buyType = GetBuyTypeOrDefault(buyType);
        if (GameItem == null || times < 1) return false;
        var record = GlobalItemManager.Instance.GetOrCreatePurchaseRecord(this);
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
                return record.CanBePaidWith(costItemId)
                    && GlobalItemManager.Instance.CheckItemCount(costItemId, record.GetConsumeItemPrice(costItemId, times) * ProductCount);
            default:
                Log.Error($"商品没有{buyType}获取方式 商品id:{ProductConfig.id} ");
                return false;
        }
    }

    /// <summary>Buys the product. The callback and the message about the purchase receive `requestTag`, by which the caller recognises them.</summary>
    public virtual void Buy(int requestTag, Action<int>? onBought = null, int times = 1, ProductBuyType buyType = ProductBuyType.None, int costItemId = 0)
    {
        buyType = GetBuyTypeOrDefault(buyType);
        // The player has already paid money, so the purchase must succeed even if its limit has been reached since.
        if (buyType == ProductBuyType.Purchasing || CheckOrder(times, buyType, costItemId))
            GlobalItemManager.Instance.BuyProduct(this, buyType, requestTag, onBought, times, costItemId);
    }

    ProductBuyType GetBuyTypeOrDefault(ProductBuyType buyType)
    {
        if (buyType != ProductBuyType.None) return buyType;
        CLog.Warning("未传入购买类型，默认使用老版本商品配置表的getType字段");
        return (ProductBuyType)ProductConfig.getType;
    }
}
