/*
 * Follows purchases through IapManager: products are registered with a callback, a request goes to
 * the native SDK, and a purchaseResult message brings the outcome.
 */
namespace Tests.Sdk.Bridge;

public sealed class PurchaseTests : BridgeGame
{
    [Fact]
    public void A_paid_product_is_granted_once_and_announced_by_a_message()
    {
        var heard = new List<string>();
        var shop = IapManager.Instance!;
        Assert.False(shop.ActiveIapProduct);
        MsgDispatcher.AddEventListener(IapManager.CommodityChange, _ => heard.Add("change"));
        shop.RegisterProducts([new("ads", "store.ads", "No adverts", "", "6.00", "¥"), new("gold", "store.gold", "Gold", "", "1.00", "¥")], heard.Add);
        Assert.Equal(("store.ads", "6.00", ""),
            (shop.GetProductInfo_Override("ads").Id, shop.GetProductInfo_Override("ads").Price, shop.GetProductInfo_Override("x").Id));

        shop.IapImp!.RequestBuyProduct("ads", "", 1, false);
        shop.IapImp.RequestBuyProduct("gold", "", 1, false);
        // The request for gold is dropped because the one for ads is still open.
        Assert.Equal(["buyProduct(store.ads, No adverts, ¥6.00)"], sdk.Calls.Where(call => call.StartsWith("buyProduct")));
        Receive("purchaseResult", """{"productId":"store.gold","result":"0"}""");
        Assert.Empty(heard);
        // The same success arrives twice, yet the callback and the message each come once, in this
        // order.
        for (var i = 0; i < 2; i++) Receive("purchaseResult", """{"productId":"store.ads","result":"0"}""");
        Assert.Equal(["ads", "change"], heard);

        shop.IapImp.RequestBuyProduct("ads", "", false, false);
        Receive("purchaseResult", """{"productId":"store.ads","result":"1"}""");
        // The failure has closed the request, so this late success grants nothing.
        Receive("purchaseResult", """{"productId":"store.ads","result":"0"}""");
        Assert.Equal(2, heard.Count);
        KVNSDKManager.InitSDK();
        Assert.False(shop.ActiveIapProduct);
    }
}
