namespace Proj_rivo.Home;

/// <summary>Three tools fly in when a level of the activity begins.</summary>
public sealed class SerialActivityTipUI : BaseUI
{
    public SerialActivityTipUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);
}
