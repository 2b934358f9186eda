namespace Proj_rivo.Home;

/// <summary>The tab bar with the pages of the home menu.</summary>
public sealed class MenuTabUI : BaseUI
{
    public MenuTabUI() => UINode = EUINode.UIPopup;

    /// <summary>Also closes the pages.</summary>
    public void DoClose() { }
    public void OpenShopUICoinPage() { }
    public Area? GetMainBtnRect() => null;
    public void CloseLockHeroUI() { }
    public void CheckShowUpgradeGuideUI() { }
}
