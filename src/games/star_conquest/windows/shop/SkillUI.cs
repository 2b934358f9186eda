namespace Proj_rivo.Shop;

/// <summary>The tool bar of a battle.</summary>
public sealed class SkillUI : BaseUI
{
    public SkillUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);
}
