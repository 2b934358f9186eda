using System.Text.Json.Serialization;

namespace ItemModule;

/// <summary>Saved purchases of one product since its limits were last restored. The names of the fields are part of the file format.</summary>
public partial class ProductUserData
{
    /// <summary>Unique ID of the record, or 0 until one is assigned. It never changes afterwards.</summary>
    public int m_uniqueId;
    public int productId;
    public int haveBuyTimes;
    /// <summary>Remaining purchases, as other games show them. The limits themselves are checked with <see cref="HaveBuyCounts"/>.</summary>
    public int buyCount;
    public List<ProductBuyCount> HaveBuyCounts = [];
    /// <summary>Not used by this module.</summary>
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

    // Prices

    /// <summary>Calculates the prices for the next purchase.</summary>
    public void ComputeConsumeItemPrices()
    {
        var row = Row;
        var costItems = row.GetCostItemIds();
        Array.Resize(ref consumeItemPriceArray, costItems.Length);
        for (var i = 0; i < costItems.Length; i++)
        {
            if (row.GetPriceRule(i) is { } rule)
                consumeItemPriceArray[i] = rule.GetSinglePrice(GetHaveBuyCounts(ProductBuyType.ItemExchange).GetItemBuyCount(costItems[i]));
            else LogIncompletePrice("costItemPriceParams", i);
        }

        if (row.priceCalParam.Length == 0) consumeItemPrice = 0;
        else if (row.getType == (int)ProductBuyType.ItemExchange)
        {
            if (new PriceRule((PriceType)row.priceType, row.priceCalParam) is { IsComplete: true } shown) consumeItemPrice = shown.GetSinglePrice(haveBuyTimes);
            else LogIncompletePrice("priceCalParam", 0);
        }
    }

    void LogIncompletePrice(string column, int index) =>
        CLog.Error($"商品表的gettype或priceCalParam字段配置有误，id{productId}\r\n价格规则未知或参数不足\r\n{column}[{index}]");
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
