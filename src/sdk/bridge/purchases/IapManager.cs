namespace KVNSDK;

/// <summary>Manages purchases with real money. The running game defines its products and grants what was bought.</summary>
public sealed class IapManager : Component
{
    public const string CommodityChange = "CommodityChange";

    static IapManager? instance;

    /// <summary>The only instance, or null until the SDK is initialised.</summary>
    public static IapManager? Instance => instance is { IsAlive: true } ? instance : null;

    protected override void OnCreated() => instance = this;

    /// <summary>The shop of the running game, or null if it sells nothing.</summary>
    public IapProcedure? IapImp { get; private set; }
    public bool ActiveIapProduct => IapImp != null;

    /// <summary>
    /// Opens the shop of the running game. After a purchase, `grant` receives the product's key, and the message
    /// <see cref="CommodityChange"/> is sent.
    /// </summary>
    public void RegisterProducts(IEnumerable<IapProduct> products, Action<string> grant) => IapImp = new(products, grant);

    internal void UnregisterProducts() => IapImp = null;

    /// <summary>Returns the details of a product. All of them are empty if the game doesn't sell it.</summary>
    public (string Id, string Title, string Description, string Price, string Currency) GetProductInfo_Override(string GameKey) =>
        IapImp?.FindProduct(GameKey) is { } product ? (product.ProductId, product.Title, product.Description, product.Price, product.Currency)
            : ("", "", "", "", "");

    /// <summary>Handles the result of a purchase. "0" means that it was paid.</summary>
    [FromNative]
    void purchaseResult(string data)
    {
        var values = Util.DataParse(data);
        IapImp?.OnPurchaseEnded(Util.GetValueAsText(values, "productId"), isPaid: Util.GetValueAsText(values, "result") == "0");
    }
}
