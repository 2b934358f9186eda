namespace Proj_rivo.Shop;

/// <summary>Offers one product. Takes its store key.</summary>
public sealed class TipsUI : BaseUI
{
    public TipsUI() => (UINode, OpenAnim) = (EUINode.UITip, EUIAnim.FadeIn);
}
