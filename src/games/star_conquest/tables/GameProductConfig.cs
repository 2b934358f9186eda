namespace Proj_rivo;

/// <summary>Something that the store sells.</summary>
public sealed class GameProductConfig : BaseConfig
{
    public int id;
    /// <summary>1 is for sale.</summary>
    public int isActive;
    /// <summary>See <see cref="StoreType"/>; 4 takes the adverts away.</summary>
    public int storeType;
    /// <summary>The detail's key holds the numbers of the effects around the picture.</summary>
    public Lang name = new(), detail = new(), PackTag = new();
    public int NoAds;
    [Names<Sprite>("StorePurchaseUI/")] public string icon = "";
    /// <summary>What it gives, such as "1001_500;2001_2": items and how many of each.</summary>
    public string itemConfig = "";
    [Names<GameItemConfig>] string[] Items => [.. itemConfig.Split(';').Select(static item => item.Split('_')[0])];
    public int getType;
    /// <summary>The product's key in the store of the platform.</summary>
    public string price = "";
    public Lang priceText = new();
    public int videoBtnId, buyLimit, buyLimitParam;

    public override object UniqueID => id;
}
