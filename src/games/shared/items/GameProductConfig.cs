namespace ItemModule;

public enum ProductBuyType { None = -1, Ad, ItemExchange, Purchasing, Free }

/// <summary>When the counts of purchases begin anew, with the numbers of <see cref="GameProductConfig.refreshPeriod"/>.</summary>
public enum ProductRestrictType
{
    /// <summary>Never, and any number is sold.</summary>
    None,
    /// <summary>At midnight. Here the shop itself asks <see cref="ProductUserData.GetCanBuyCounts"/>; the limits of all below hold by themselves.</summary>
    Daily,
    /// <summary>Never.</summary>
    Forever,
    /// <summary>Whenever so many seconds have passed.</summary>
    FixedCycle,
    /// <summary>At these hours of the day, in ascending order.</summary>
    DailyMoment,
    /// <summary>When these days of the week begin, in ascending order from Sunday, 0.</summary>
    WeekDays,
}

/// <summary>Something on sale.</summary>
public class GameProductConfig : BaseConfig
{
    public int id;
    public Lang name = new(), detail = new();
    public string icon = "";
    public int itemId, itemCount;
    /// <summary>The one way to buy it in older rows, a <see cref="ProductBuyType"/>.</summary>
    public int getType;
    /// <summary>The ways to buy it, the preferred one first. One <see cref="ProductBuyType.ItemExchange"/> for each item that pays.</summary>
    public int[]? buyTypeOrder;
    public Lang iapPrice = new();
    public string IapGameKey = "", price = "";
    public int videoBtnId;
    /// <summary>How often within a period; -1 for any number.</summary>
    public int iapBuyTimes, adsBuyTimes, freeBuyTimes;
    /// <summary>A <see cref="ProductRestrictType"/>.</summary>
    public int buyLimit;
    /// <summary>-1 for never.</summary>
    public int[] refreshPeriod = [];
    /// <summary>Where the record's own count starts again.</summary>
    public int buyLimitParam;
    public int storeID, groupID, order, fixedTag, forceRefreshTag, refreshType;
    public string[] refreshConditionParam = [];
    public int randomWeight;
    /// <summary>For each item that pays: its <see cref="PriceType"/>, and its id with the numbers of that rule.</summary>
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

    /// <summary>The ways to buy it, also for an older row.</summary>
    public int[] BuyTypes() => buyTypeOrder is { Length: > 0 } ? buyTypeOrder : buyTypeOrder = [getType];

    /// <summary>The items that pay, in the order of their prices.</summary>
    public int[] CostItems() =>
        [.. costItemPriceParams.Take(BuyTypes().Count(static type => type == (int)ProductBuyType.ItemExchange))
            .Select(static cost => cost.datas.FirstOrDefault())];

    /// <summary>The price in one of the items that pay; null when the row hasn't all of it.</summary>
    public PriceRule? CostRule(int index) =>
        index >= 0 && index < costItemPriceParams.Count && index < costItemPriceTypes.Length
        && new PriceRule((PriceType)costItemPriceTypes[index], costItemPriceParams[index].datas) is { IsComplete: true } rule ? rule : null;
}

/// <summary>A product that is drawn the more often the heavier it is.</summary>
[KnownOutside("For games whose shops draw their goods.")]
public class GameProductWeight : RandomObject
{
    public GameProductConfig config;

    public GameProductWeight(GameProductConfig config, int weight) => (this.config, Weight) = (config, weight);
}
