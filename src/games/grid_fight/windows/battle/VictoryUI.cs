namespace Proj_serka.Battle;

public sealed class VictoryUI : BaseUI
{
    public VictoryUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);
}
