namespace Proj_rivo.Shop;

/// <summary>The heroes and what they can do.</summary>
public sealed class HerosDetailUI : BaseUI
{
    public HerosDetailUI() => OpenAnim = EUIAnim.FadeIn;

    public void ShowHeroDetailInfo(int hero) { }
}
