namespace Proj_rivo.Home;

/// <summary>The activity of victories in a row.</summary>
public sealed class SerialActivityUI : BaseUI
{
    public SerialActivityUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);
}
