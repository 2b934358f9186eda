namespace Proj_serka.Shop;

/// <summary>What the runner offers. Opened with the gold, a long.</summary>
public sealed class SupplyUI : BaseUI
{
    public SupplyUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIWindow, EUIAnim.ScaleIn, EUIAnim.FadeOut);
}
