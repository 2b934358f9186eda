namespace Proj_rivo.Home;

/// <summary>The settings.</summary>
public sealed class Proj_peloStartSetupUI : BaseUI
{
    public Proj_peloStartSetupUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);
}
