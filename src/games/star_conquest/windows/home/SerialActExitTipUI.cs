namespace Proj_rivo.Home;

/// <summary>The question before a level of the activity is left.</summary>
public sealed class SerialActExitTipUI : BaseUI
{
    public SerialActExitTipUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);
}
