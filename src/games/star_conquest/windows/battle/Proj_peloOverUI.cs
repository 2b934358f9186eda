namespace Proj_rivo.Battle;

/// <summary>The victory: its gold, plain or multiplied, and sometimes a gift.</summary>
public sealed class Proj_peloOverUI : BaseUI
{
    public Proj_peloOverUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);
}
