namespace Proj_rivo.Shop;

/// <summary>The skins of soldiers and islands.</summary>
public sealed class ShopUI : BaseUI
{
    public ShopUI() => OpenAnim = EUIAnim.Customize;

    public void SetShopUIFalse() { }
    public void SelectedSceneSkin(int sceneSkin) { }
    public void RefreshSkinStatus() { }
}
