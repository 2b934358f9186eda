namespace Proj_rivo.Shop;

/// <summary>The offer that ends soon.</summary>
public sealed class LimitedItemBagUI : BaseUI
{
    public LimitedItemBagUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);

    public void UpdateLimitedTime(string text) { }
    public void CloseLimitedBag() { }
}
