namespace Proj_rivo.Home;

/// <summary>The window of the reward box activity.</summary>
[KnownOutside("The reward box belongs to an activity that isn't running.")]
public sealed class GrandActivityUI : BaseUI
{
    public GrandActivityUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);
}
