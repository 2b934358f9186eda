namespace Proj_rivo.Shop;

/// <summary>Offers one product. Takes its store key.</summary>
[KnownOutside("Opened by whoever sells a product of his own.")]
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
        MsgDispatcher.AddEventListener(GlobalEventType.CommodityChange, OnBought);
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
        if (productId == null || IapManager.Instance?.IapImp is not { } store) return;
        store.RequestBuyProduct(productId);
        store.ReportPayShow([productId]);
    }

    void OnBought(object?[]? args) => CloseSelf();

    public override void Dispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.CommodityChange, OnBought);
        base.Dispose();
    }
}
