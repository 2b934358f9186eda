namespace Proj_rivo.Guide;

/// <summary>The lessons of a battle: a card, then a hand that shows it.</summary>
public sealed class Proj_peloGuideUI : BaseUI
{
    public Proj_peloGuideUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    public void EnterNextStage() { }
    public void Close() { }
}
