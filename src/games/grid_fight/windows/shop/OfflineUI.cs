namespace Proj_serka.Shop;

/// <summary>What came in while the player was away. Opened with the gold, a long.</summary>
public sealed class OfflineUI : BaseUI
{
    public OfflineUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.ScaleIn, EUIAnim.FadeOut);
}
