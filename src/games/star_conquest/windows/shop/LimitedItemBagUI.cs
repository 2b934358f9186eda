/*
 * Shows the offered product with its items, its buy button and the time left. Awake registers the
 * window in ItemBagControl.I.limitedUI, and Dispose removes it again. The public methods let the
 * holder of that reference update the countdown text or close the window.
 */
using Proj_rivo.Home;

namespace Proj_rivo.Shop;

/// <summary>The window of the limited-time offer.</summary>
public sealed class LimitedItemBagUI : BaseUI
{
    Label textLimitTime = null!;

    public LimitedItemBagUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void InitializeComponent() => textLimitTime = Get<Label>(nameof(textLimitTime));

    protected override void Awake()
    {
        WindowShade.Show(Get("objNewMaskBg"), Get("imgMask"));
        ItemBagControl.I.limitedUI = this;
        // Saves only when the flag changes, so later openings don't write the data again.
        if (!ItemBagControl.I.hasShowLimitedUI)
        {
            ItemBagControl.I.hasShowLimitedUI = true;
            GameModule.LocalData.OnSave();
        }
        Get<Button>("btnClose").AddClick(() =>
        {
            GameModule.PlaySound(AudioDefine.button01);
            CloseSelf();
        });
        Own(new BackKey(CloseSelf));
        textLimitTime.Text = ItemBagControl.I.GetLimitedLeftTime();
        // Without an offered product, the window keeps its time and close button but gets no
        // items, purchase or report.
        if (ItemBagControl.OfferedProduct is not { } product) return;
        Pack.BindBuyButton(product, Get<Button>("btnBuy"));
        Pack.AddItemWidgets(Get("objItemInfo"), Get("objItemContent"), product.itemConfig, static (_, count) => count);
        IapManager.Instance?.IapImp?.ReportPayShow([product.price]);
    }

    public void UpdateLimitedTime(string text)
    {
        if (!m_isDispose) textLimitTime.Text = text;
    }

    public void CloseLimitedBag() => CloseSelf();

    public override void Dispose()
    {
        // Clears the reference only if it still points to this window, so that a newer window
        // stays registered.
        if (ItemBagControl.I.limitedUI == this) ItemBagControl.I.limitedUI = null;
        base.Dispose();
    }
}
