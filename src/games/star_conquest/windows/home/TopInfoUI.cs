namespace Proj_rivo.Home;

/// <summary>The bar with the purse.</summary>
public sealed class TopInfoUI : BaseUI
{
    public TopInfoUI() => UINode = EUINode.UIPopup;

    public Label? GoldText => null;

    public void RefreshInfo() { }
}
