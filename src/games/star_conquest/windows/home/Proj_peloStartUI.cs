namespace Proj_rivo.Home;

/// <summary>The home page.</summary>
public sealed class Proj_peloStartUI : BaseUI
{
    public Proj_peloStartUI() => OpenAnim = EUIAnim.FadeIn;

    public void RefreshLimitedBagInfo() { }
    public void RefreshLimitTime(string text) { }
    public void CloseLimitedBag() { }
    public void SetLevelDisplay() { }
}
