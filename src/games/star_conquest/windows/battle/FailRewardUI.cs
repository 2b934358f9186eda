namespace Proj_rivo.Battle;

/// <summary>Offers two tools before the battle that was lost the last time.</summary>
public sealed class FailRewardUI : BaseUI
{
    public FailRewardUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);
}
