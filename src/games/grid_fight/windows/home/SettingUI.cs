namespace Proj_serka.Home;

public sealed class SettingUI : BaseUI
{
    public SettingUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIStory, EUIAnim.FadeIn, EUIAnim.FadeOut);
}
