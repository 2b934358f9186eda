namespace KVNSDK;

/// <summary>What can be bought with money. The running game says what it sells and what a purchase brings.</summary>
public sealed class IapManager : Component
{
    public const string CommodityChange = "CommodityChange";

    static IapManager? instance;

    /// <summary>None until the SDK is up.</summary>
    public static IapManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;

    /// <summary>None while nothing is sold.</summary>
    public IapProcedure? IapImp { get; private set; }
    public bool ActiveIapProduct => IapImp != null;

    /// <summary>Each game opens its own. The grant is given the product's key; after it everybody hears <see cref="CommodityChange"/>.</summary>
    public void OpenShop(IEnumerable<IapProduct> products, Action<string> grant) => IapImp = new(products, grant);

    internal void CloseShop() => IapImp = null;

    /// <summary>Id, title, description, price and currency; all empty for what isn't sold.</summary>
    public (string Id, string Title, string Description, string Price, string Currency) GetProductInfo_Override(string GameKey) =>
        IapImp?.Find(GameKey) is { } product ? (product.ProductId, product.Title, product.Description, product.Price, product.Currency) : ("", "", "", "", "");

    /// <summary>"0" for a purchase that was paid.</summary>
    [FromNative]
    void purchaseResult(string data)
    {
        var values = Util.DataParse(data);
        IapImp?.Finish(Util.TextOf(values, "productId"), isPaid: Util.TextOf(values, "result") == "0");
    }
}
