namespace ItemModule;

public enum ProductBuyType { None = -1, Ad, ItemExchange, Purchasing, Free }

/// <summary>Determines when the purchase limits of a product are restored. <see cref="GameProductConfig.refreshPeriod"/> contains the numbers for it.</summary>
public enum ProductRestrictType
{
    /// <summary>The product has no limit.</summary>
    None,
    /// <summary>
    /// Limits are restored at midnight. For this type, the shop has to check <see cref="ProductUserData.GetCanBuyCounts"/> itself. For the types below,
    /// <see cref="GameProductBase.CheckOrder"/> does it.
    /// </summary>
    Daily,
    /// <summary>Limits are never restored.</summary>
    Forever,
    /// <summary>Purchase limits are restored at a fixed interval. <see cref="GameProductConfig.refreshPeriod"/> contains its length in seconds.</summary>
    FixedCycle,
    /// <summary>
    /// Purchase limits are restored at certain hours of the day. <see cref="GameProductConfig.refreshPeriod"/> lists them in ascending order.
    /// </summary>
    DailyMoment,
    /// <summary>
    /// Purchase limits are restored at the start of certain days of the week. <see cref="GameProductConfig.refreshPeriod"/> lists them in ascending order, with
    /// 0 for Sunday.
    /// </summary>
    WeekDays,
}

/// <summary>Table row of a product in a shop.</summary>
public class GameProductConfig : BaseConfig
{
    public int id;
    public Lang name = new(), detail = new();
    public string icon = "";
    public int itemId, itemCount;
    /// <summary>The only type of purchase in older rows, a <see cref="ProductBuyType"/>.</summary>
    public int getType;
    /// <summary>
    /// Types of purchase, the preferred one first. Contains <see cref="ProductBuyType.ItemExchange"/> once for each item that can pay for the product.
    /// </summary>
    public int[]? buyTypeOrder;
    public Lang iapPrice = new();
    public string IapGameKey = "", price = "";
    public int videoBtnId;
    /// <summary>Maximum number of purchases of each type until the limits are restored. -1 means no limit.</summary>
    public int iapBuyTimes, adsBuyTimes, freeBuyTimes;
    /// <summary>Determines when the limits are restored, a <see cref="ProductRestrictType"/>.</summary>
    public int buyLimit;
    /// <summary>Interval, hours or days for <see cref="buyLimit"/>. -1 means that the limits are never restored.</summary>
    public int[] refreshPeriod = [];
    /// <summary>Value to which <see cref="ProductUserData.buyCount"/> is reset when the limits are restored.</summary>
    public int buyLimitParam;
    public int storeID, groupID, order, fixedTag, forceRefreshTag, refreshType;
    public string[] refreshConditionParam = [];
    public int randomWeight;
    /// <summary>
    /// Price rule for each item that can pay for the product: the <see cref="PriceType"/>, and the item's ID followed by the numbers of the rule.
    /// </summary>
    public int[] costItemPriceTypes = [];
    public List<ListArrayInt> costItemPriceParams = [];
    public int priceType;
    public int[] priceCalParam = [];
    public int[] costItemBuyTimesArray = [];
    public int unEnoughShow;
    public Lang tag = new();
    public int Expired;
    public string param = "";

    public override object UniqueID => id;

    /// <summary>Returns the types of purchase. Works for older rows, too.</summary>
    public int[] GetBuyTypes() => buyTypeOrder is { Length: > 0 } ? buyTypeOrder : buyTypeOrder = [getType];

    /// <summary>Returns the IDs of the items that can pay for the product, in the order of their prices.</summary>
    public int[] GetCostItemIds() =>
        [.. costItemPriceParams.Take(GetBuyTypes().Count(static type => type == (int)ProductBuyType.ItemExchange))
            .Select(static cost => cost.datas.FirstOrDefault())];

    /// <summary>Returns the price rule for one of the items that can pay for the product, or null if the rule is incomplete.</summary>
    public PriceRule? GetPriceRule(int index) =>
        index >= 0 && index < costItemPriceParams.Count && index < costItemPriceTypes.Length
        && new PriceRule((PriceType)costItemPriceTypes[index], costItemPriceParams[index].datas) is { IsComplete: true } rule ? rule : null;
}

/// <summary>A product with its weight for a random selection. The higher the weight, the more often it is selected.</summary>
[KnownOutside("For games whose shops draw their goods.")]
public class GameProductWeight : RandomObject
{
    public GameProductConfig config;

    public GameProductWeight(GameProductConfig config, int weight) => (this.config, Weight) = (config, weight);
}
