namespace ItemModule;

// Members that only other games need.
public partial class ProductUserData
{
    const int NoLimit = -1, AnyNumber = 9999;

    [KnownOutside] public void AddHaveBuyCounts(ProductBuyType buyType, int times, int costItemId)
    {
        var count = GetHaveBuyCounts(buyType);
        if (!HaveBuyCounts.Contains(count)) HaveBuyCounts.Add(count);
        if (buyType == ProductBuyType.ItemExchange) count.AddItemBuyCount(costItemId, times);
        else count.value += times;
    }

    [KnownOutside] public int TotleBuyTimes() =>
        HaveBuyCounts.Sum(static count => count.key == (int)ProductBuyType.ItemExchange ? count.buyCount.Sum(static item => item.value) : count.value);

    /// <summary>Returns how often the product can still be bought with this type of purchase. Negative if the limit was lowered in the table.</summary>
    [KnownOutside] public int GetCanBuyCounts(ProductBuyType buyType, int costItemId)
    {
        var (row, bought) = (Row, GetHaveBuyCounts(buyType));
        return buyType switch
        {
            ProductBuyType.Ad => Left(row.adsBuyTimes, bought.value),
            ProductBuyType.Purchasing => Left(row.iapBuyTimes, bought.value),
            ProductBuyType.Free => Left(row.freeBuyTimes, bought.value),
            ProductBuyType.ItemExchange when Array.IndexOf(row.GetCostItemIds(), costItemId) is >= 0 and var i && i < row.costItemBuyTimesArray.Length =>
                Left(row.costItemBuyTimesArray[i], bought.GetItemBuyCount(costItemId)),
            _ => 0,
        };

        static int Left(int limit, int bought) => limit == NoLimit ? AnyNumber : limit - bought;
    }

    [KnownOutside] public bool lastBuyTimesEnough(ProductBuyType buyType, int costItemId)
    {
        if (buyType is ProductBuyType.Ad or ProductBuyType.ItemExchange or ProductBuyType.Purchasing or ProductBuyType.Free)
            return GetCanBuyCounts(buyType, costItemId) > 0;
        CLog.Error($"参数buyType{buyType}有误");
        return false;
    }

    /// <summary>Returns whether the product can still be bought with any type of purchase.</summary>
    [KnownOutside] public bool TotleBuyTypeTimesEnough() => CurrentBuyType(out _) != ProductBuyType.None;

    /// <summary>
    /// Returns the preferred type of purchase among those that are still available. For a payment in items, `index` is the index of the item that pays.
    /// </summary>
    [KnownOutside] public ProductBuyType CurrentBuyType(out int index)
    {
        index = 0;
        var row = Row;
        var costItems = row.GetCostItemIds();
        foreach (ProductBuyType buyType in row.GetBuyTypes())
        {
            var isExchange = buyType == ProductBuyType.ItemExchange;
            if (GetCanBuyCounts(buyType, isExchange ? costItems.ElementAtOrDefault(index) : 0) > 0) return buyType;
            if (isExchange) index++;
        }
        return ProductBuyType.None;
    }

    /// <summary>Returns the index of an item among those that can pay for the product. Logs an error and returns 0 if it can't.</summary>
    [KnownOutside] public int GetConsumeItemIndex(int costItemId)
    {
        var index = Array.IndexOf(Row.GetCostItemIds(), costItemId);
        if (index < 0) CLog.Error($"商品表id:{productId}的costItemPriceParams参数中不包含道具id{costItemId},请检查");
        return Math.Max(0, index);
    }

    /// <summary>Returns whether an item can pay for the product and has a price. Logs an error if it can't pay.</summary>
    internal bool CanBePaidWith(int costItemId)
    {
        var (row, index) = (Row, GetConsumeItemIndex(costItemId));
        return row.GetCostItemIds().ElementAtOrDefault(index) == costItemId && row.GetPriceRule(index) != null;
    }

    /// <summary>Returns the current price of `times` purchases in this item. Returns 0 if the item can't pay for the product.</summary>
    [KnownOutside] public long GetConsumeItemPrice(int costItemId, int times)
    {
        var row = Row;
        var costItems = row.GetCostItemIds();
        var index = Array.IndexOf(costItems, costItemId);
        if (row.GetPriceRule(index) is not { } rule) return 0;
        if (consumeItemPriceArray.Length != costItems.Length) ComputeConsumeItemPrices();
        return rule.GetTotalPrice(GetHaveBuyCounts(ProductBuyType.ItemExchange).GetItemBuyCount(costItemId), times, consumeItemPriceArray[index]);
    }
}
