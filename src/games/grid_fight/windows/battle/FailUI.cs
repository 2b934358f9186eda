namespace Proj_serka.Battle;

public sealed class FailUI : BaseUI
{
    public FailUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);
}
