namespace Proj_rivo;

/// <summary>A product in the store.</summary>
public sealed class GameProductConfig : BaseConfig
{
    public int id;
    /// <summary>1 if the product is for sale.</summary>
    public int isActive;
    /// <summary>Type of the product, see <see cref="StoreType"/>.</summary>
    public int storeType;
    /// <summary>The key of <see cref="detail"/> holds the IDs of the effects around the icon.</summary>
    public Lang name = new(), detail = new(), PackTag = new();
    /// <summary>1 if the product also switches off adverts.</summary>
    public int NoAds;
    [Names<Sprite>("StorePurchaseUI/")] public string icon = "";
    /// <summary>The items and their numbers, for example "1001_500;2001_2": 500 of item 1001 and 2 of item 2001.</summary>
    public string itemConfig = "";
    [Names<GameItemConfig>] string[] Items => [.. itemConfig.Split(';').Select(static item => item.Split('_')[0])];
    /// <summary>The product's key in the platform's store.</summary>
    public string price = "";
    public Lang priceText = new();
    /// <summary>Not used.</summary>
    public int getType, videoBtnId, buyLimit, buyLimitParam;

    public override object UniqueID => id;
}
