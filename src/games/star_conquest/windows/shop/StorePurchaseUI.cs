namespace Proj_rivo.Shop;

/// <summary>The store: packs above, coins below.</summary>
public sealed class StorePurchaseUI : BaseUI
{
    public StorePurchaseUI() => OpenAnim = EUIAnim.FadeIn;

    public void ShowCoinPack() { }
    public void RefreshContentSize() { }
}
