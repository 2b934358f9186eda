namespace Proj_serka.Shop;

/// <summary>Presents a map. Opened with its id.</summary>
public sealed class NewMapUI : BaseUI
{
    public NewMapUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIWindow, EUIAnim.FadeIn, EUIAnim.FadeOut);
}
