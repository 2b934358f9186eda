/*
 * Takes a store key from its first argument and requests the purchase of that product when the buy
 * button is clicked. It closes on the close button or on any CommodityChange message, without
 * checking which product the message concerns.
 */
namespace Proj_rivo.Shop;

/// <summary>Offers one product, whose store key is the window's first argument.</summary>
[KnownOutside("For games that offer a single product in a window.")]
public sealed class TipsUI : BaseUI
{
    string? productId;

    public TipsUI() => (UINode, OpenAnim) = (EUINode.UITip, EUIAnim.FadeIn);

    protected override void Awake()
    {
        WindowShade.Show(Get("objNewMaskBg"), Get("imgMask"));
        productId = GetArg<string>(0);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        Listen(GlobalEventType.CommodityChange, OnBought);
        Get<Button>("btnClose").AddClick(() =>
        {
            GameModule.PlaySound(AudioDefine.button01);
            CloseSelf();
        });
        Get("btnBuy").SetClick(Buy);
    }

    void Buy()
    {
        GameModule.PlaySound(AudioDefine.button01);
        // Without a key or a store, the click only plays its sound: nothing is requested or
        // reported.
        if (productId == null || IapManager.Instance?.IapImp is not { } store) return;
        store.RequestBuyProduct(productId);
        store.ReportPayShow([productId]);
    }

    void OnBought(object?[]? args) => CloseSelf();
}
