using KVNSDK.NewReport.JsonProperties;

namespace KVNSDK;

/// <summary>The shop of one game: contains its products, requests purchases and grants them once they are paid.</summary>
public sealed class IapProcedure
{
    readonly Dictionary<string, IapProduct> products = [];
    readonly Action<string> grant;
    /// <summary>The product that is being bought, or null. Results for other products are ignored.</summary>
    IapProduct? requested;

    internal IapProcedure(IEnumerable<IapProduct> sold, Action<string> grant)
    {
        this.grant = grant;
        foreach (var product in sold) products[product.GameKey] = product;
    }

    internal IapProduct? FindProduct(string gameKey)
    {
        if (products.TryGetValue(gameKey, out var product)) return product;
        CLog.IAPLog($"未找到商品[{gameKey}]");
        return null;
    }

    /// <summary>Reports to analytics that the player sees these products.</summary>
    public void ReportPayShow(string[] gameKeys) =>
        ReportManager.Instance!.NewReportPayShow([.. gameKeys.Select(FindProduct).OfType<IapProduct>().Select(CreatePayShowEvent)]);

    static pay_show CreatePayShowEvent(IapProduct product)
    {
        var record = ReportManager.Instance!.GetNewReportJsonData<pay_show>(ClearProperties: true, IsNew: true);
        record.sku = product.ProductId;
        return record;
    }

    public void RequestBuyProduct(string gameKey, string extra = "", bool isRestored = false, bool isSubscription = false) =>
        RequestBuyProduct(gameKey, extra, 1, isSubscription);

    /// <summary>
    /// Starts a purchase. The result arrives later, and further requests are ignored until then. On the desktop, only
    /// <paramref name="gameKey"/> has an effect.
    /// </summary>
    public void RequestBuyProduct(string gameKey, string extra, int quantity, bool isSubscription)
    {
        if (FindProduct(gameKey) is not { } product) return;
        if (requested != null)
        {
            CLog.IAPLog($"正在购买[{requested.GameKey}]，忽略[{gameKey}]");
            return;
        }
        requested = product;
        AndroidClass.GameActHelper.Call("buyProduct", product.ProductId, product.Title, product.Currency + product.Price);
    }

    internal void OnPurchaseEnded(string productId, bool isPaid)
    {
        if (requested is not { } product || product.ProductId != productId) return;
        requested = null;
        ReportManager.Instance!.NewReportPayEvent("pay", isPaid ? "success" : "cancel", productId);
        if (!isPaid) return;
        grant(product.GameKey);
        MsgDispatcher.SendMessage(IapManager.CommodityChange);
    }
}
