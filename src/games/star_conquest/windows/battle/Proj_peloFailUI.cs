namespace Proj_rivo.Battle;

/// <summary>The defeat: once more, better soldiers, or two tools for a video.</summary>
public sealed class Proj_peloFailUI : BaseUI
{
    public Proj_peloFailUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);
}
