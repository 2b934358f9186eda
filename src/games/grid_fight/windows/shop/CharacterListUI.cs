namespace Proj_serka.Shop;

/// <summary>The collection.</summary>
public sealed class CharacterListUI : BaseUI, ISysBackKeyHandle
{
    public CharacterListUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIWindow, EUIAnim.FadeIn, EUIAnim.ScaleOut);

    public void OnSysBackkeyClick() => CloseSelf();
}
