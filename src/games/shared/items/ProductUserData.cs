using System.Text.Json.Serialization;

namespace ItemModule;

/// <summary>Saved purchases of one product since its limits were last restored. The names of the fields are part of the file format.</summary>
[KnownOutside]
public class ProductUserData
{
    const int NoLimit = -1, AnyNumber = 9999;

    /// <summary>Unique ID of the record, or 0 until one is assigned. It never changes afterwards.</summary>
    public int m_uniqueId;
    public int productId;
    public int haveBuyTimes;
    public int buyCount;
    public List<ProductBuyCount> HaveBuyCounts = [];
    public int lastResetTime;
    /// <summary>Time at which the limits are restored next, in milliseconds of <see cref="TimeHelper"/>. 0 if not known yet.</summary>
    public long nextRefreshTimeStamp;
    public long consumeItemPrice;
    /// <summary>Current price in each of the items that can pay for the product.</summary>
    public long[] consumeItemPriceArray = [];

    public int UID => m_uniqueId;
    public GameProductConfig? Config() => ItemConfigMgr.Instance.GetGameProductConfig(productId);
    GameProductConfig Row => Config() ?? new();

    /// <summary>Returns a shallow copy. Its lists of purchases and prices are the same objects as in the original.</summary>
    public ProductUserData Clone() => (ProductUserData)MemberwiseClone();

    /// <summary>Longest time between two restorations of the limits, or null if they are never restored.</summary>
    internal TimeSpan? LongestWait => (ProductRestrictType)Row.buyLimit switch
    {
        ProductRestrictType.Daily or ProductRestrictType.DailyMoment => TimeSpan.FromDays(1),
        ProductRestrictType.WeekDays => TimeSpan.FromDays(7),
        ProductRestrictType.FixedCycle when Row.refreshPeriod is [> 0 and var seconds, ..] => TimeSpan.FromSeconds(seconds),
        _ => null,
    };

    // Purchases

    [JsonIgnore] public Dictionary<ProductBuyType, ProductBuyCount> dicHaveBuyCounts => HaveBuyCounts.ToDictionary(static count => (ProductBuyType)count.key);

    public ProductBuyCount GetHaveBuyCounts(ProductBuyType buyType) =>
        HaveBuyCounts.Find(count => count.key == (int)buyType) ?? new() { key = (int)buyType };

    public void AddHaveBuyCounts(ProductBuyType buyType, int times, int costItemId)
    {
        var count = GetHaveBuyCounts(buyType);
        if (!HaveBuyCounts.Contains(count)) HaveBuyCounts.Add(count);
        if (buyType == ProductBuyType.ItemExchange) count.AddItemBuyCount(costItemId, times);
        else count.value += times;
    }

    public int TotleBuyTimes() =>
        HaveBuyCounts.Sum(static count => count.key == (int)ProductBuyType.ItemExchange ? count.buyCount.Sum(static item => item.value) : count.value);

    // Remaining purchases

    /// <summary>Returns how often the product can still be bought with this type of purchase. Negative if the limit was lowered in the table.</summary>
    public int GetCanBuyCounts(ProductBuyType buyType, int costItemId)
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

    public bool lastBuyTimesEnough(ProductBuyType buyType, int costItemId)
    {
        if (buyType is ProductBuyType.Ad or ProductBuyType.ItemExchange or ProductBuyType.Purchasing or ProductBuyType.Free)
            return GetCanBuyCounts(buyType, costItemId) > 0;
        CLog.Error($"参数buyType{buyType}有误");
        return false;
    }

    /// <summary>Returns whether the product can still be bought with any type of purchase.</summary>
    public bool TotleBuyTypeTimesEnough() => CurrentBuyType(out _) != ProductBuyType.None;

    /// <summary>
    /// Returns the preferred type of purchase among those that are still available. For a payment in items, `index` is the index of the item that pays.
    /// </summary>
    public ProductBuyType CurrentBuyType(out int index)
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

    // Prices

    /// <summary>Returns the index of an item among those that can pay for the product. Logs an error and returns 0 if it can't.</summary>
    public int GetConsumeItemIndex(int costItemId)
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

    /// <summary>Calculates the prices for the next purchase.</summary>
    public void ComputeConsumeItemPrices()
    {
        var row = Row;
        var costItems = row.GetCostItemIds();
        Array.Resize(ref consumeItemPriceArray, costItems.Length);
        for (var i = 0; i < costItems.Length; i++)
            if (row.GetPriceRule(i) is { } rule)
                consumeItemPriceArray[i] = rule.GetSinglePrice(GetHaveBuyCounts(ProductBuyType.ItemExchange).GetItemBuyCount(costItems[i]));
            else LogIncompletePrice("costItemPriceParams", i);

        if (row.priceCalParam.Length == 0) consumeItemPrice = 0;
        else if (row.getType == (int)ProductBuyType.ItemExchange)
            if (new PriceRule((PriceType)row.priceType, row.priceCalParam) is { IsComplete: true } shown) consumeItemPrice = shown.GetSinglePrice(haveBuyTimes);
            else LogIncompletePrice("priceCalParam", 0);
    }

    void LogIncompletePrice(string column, int index) =>
        CLog.Error($"商品表的gettype或priceCalParam字段配置有误，id{productId}\r\n价格规则未知或参数不足\r\n{column}[{index}]");

    /// <summary>Returns the current price of `times` purchases in this item. Returns 0 if the item can't pay for the product.</summary>
    public long GetConsumeItemPrice(int costItemId, int times)
    {
        var row = Row;
        var costItems = row.GetCostItemIds();
        var index = Array.IndexOf(costItems, costItemId);
        if (row.GetPriceRule(index) is not { } rule) return 0;
        if (consumeItemPriceArray.Length != costItems.Length) ComputeConsumeItemPrices();
        return rule.GetTotalPrice(GetHaveBuyCounts(ProductBuyType.ItemExchange).GetItemBuyCount(costItemId), times, consumeItemPriceArray[index]);
    }
}

public class ProductBuyCount
{
    /// <summary>Type of purchase, a <see cref="ProductBuyType"/>.</summary>
    public int key;
    public int value;
    /// <summary>Number of purchases for each item that paid. Only used for <see cref="ProductBuyType.ItemExchange"/>.</summary>
    public List<ItemGetTypeBuyCount> buyCount = [];

    public void AddItemBuyCount(int costItemId, int times)
    {
        if (buyCount.Find(count => count.key == costItemId) is { } count) count.value += times;
        else buyCount.Add(new() { key = costItemId, value = times });
    }

    public int GetItemBuyCount(int costItemId) => buyCount.Find(count => count.key == costItemId)?.value ?? 0;
}

public class ItemGetTypeBuyCount
{
    public int key, value;
}
