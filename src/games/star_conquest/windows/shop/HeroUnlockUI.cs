namespace Proj_rivo.Shop;

/// <summary>A new hero. Takes the hero's id.</summary>
public sealed class HeroUnlockUI : BaseUI
{
    public HeroUnlockUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);
}
