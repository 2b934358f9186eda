namespace ItemModule;

/// <summary>What the player has bought of a product since its limit was last restored. Saved as it stands.</summary>
public class ProductUserData
{
    /// <summary>0 until it is given one, which stays.</summary>
    public int m_uniqueId;
    public int productId;
    public int haveBuyTimes;
    public int buyCount;
    public List<ProductBuyCount> HaveBuyCounts = [];
    public int lastResetTime;
    /// <summary>Milliseconds of <see cref="TimeHelper"/>; 0 for not yet known.</summary>
    public long nextRefreshTimeStamp;
    public long consumeItemPrice;
    /// <summary>For each item that pays.</summary>
    public long[] consumeItemPriceArray = [];

    /// <summary>Shares the purchases and the prices with this one.</summary>
    public ProductUserData Clone() => (ProductUserData)MemberwiseClone();
}

public class ProductBuyCount
{
    /// <summary>A <see cref="ProductBuyType"/>.</summary>
    public int key;
    public int value;
    /// <summary>For <see cref="ProductBuyType.ItemExchange"/>: by the item that paid.</summary>
    public List<ItemGetTypeBuyCount> buyCount = [];
}

public class ItemGetTypeBuyCount
{
    public int key, value;
}
