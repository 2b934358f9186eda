namespace Proj_rivo.Home;

/// <summary>The page where tools are bought.</summary>
public sealed class MainTabItemUI : BaseUI
{
    public MainTabItemUI() => OpenAnim = EUIAnim.FadeIn;

    public void RefreshItemNum(object?[]? args) { }
}
