using KVNSDK.NewReport.JsonProperties;

namespace KVNSDK;

/// <summary>Sells the products of one game.</summary>
public sealed class IapProcedure
{
    readonly Dictionary<string, IapProduct> products = [];
    readonly Action<string> grant;
    /// <summary>The store's answer to anything else grants nothing.</summary>
    IapProduct? requested;

    internal IapProcedure(IEnumerable<IapProduct> sold, Action<string> grant)
    {
        this.grant = grant;
        foreach (var product in sold) products[product.GameKey] = product;
    }

    internal IapProduct? Find(string gameKey)
    {
        if (products.TryGetValue(gameKey, out var product)) return product;
        CLog.IAPLog($"未找到商品[{gameKey}]");
        return null;
    }

    /// <summary>The player sees these products.</summary>
    public void ReportPayShow(string[] gameKeys) => ReportManager.Instance!.NewReportPayShow([.. gameKeys.Select(Find).OfType<IapProduct>().Select(Record)]);

    static pay_show Record(IapProduct product)
    {
        var record = ReportManager.Instance!.GetNewReportJsonData<pay_show>(ClearProperties: true, IsNew: true);
        record.sku = product.ProductId;
        return record;
    }

    public void RequestBuyProduct(string gameKey, string extra = "", bool isRestored = false, bool isSubscription = false) =>
        RequestBuyProduct(gameKey, extra, 1, isSubscription);

    /// <summary>Asks the player to pay; the answer comes later, and until then nothing else is sold.</summary>
    public void RequestBuyProduct(string gameKey, string extra, int quantity, bool isSubscription)
    {
        if (Find(gameKey) is not { } product) return;
        if (requested != null)
        {
            CLog.IAPLog($"正在购买[{requested.GameKey}]，忽略[{gameKey}]");
            return;
        }
        requested = product;
        AndroidClass.GameActHelper.Call("buyProduct", product.ProductId, product.Title, product.Currency + product.Price);
    }

    internal void Finish(string productId, bool isPaid)
    {
        if (requested is not { } product || product.ProductId != productId) return;
        requested = null;
        ReportManager.Instance!.NewReportPayEvent("pay", isPaid ? "success" : "cancel", productId);
        if (!isPaid) return;
        grant(product.GameKey);
        MsgDispatcher.SendMessage(IapManager.CommodityChange);
    }
}
