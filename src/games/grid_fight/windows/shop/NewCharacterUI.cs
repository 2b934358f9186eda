namespace Proj_serka.Shop;

/// <summary>Presents a fighter. Opened with his id.</summary>
public sealed class NewCharacterUI : BaseUI
{
    public NewCharacterUI() => (UINode, OpenAnim) = (EUINode.UIWindow, EUIAnim.FadeIn);
}
