namespace Proj_rivo.Shop;

/// <summary>The entry of a coin pack in the store.</summary>
public sealed class CoinPackItem : BaseItem
{
    public void SetProduct(GameProductConfig product)
    {
        Get<Image>("imgCoinIcon").SetSprite(product.icon, UIAtlas.StorePurchaseUI);
        Get<Label>("textCoinCount").Text = product.itemConfig.Split('_')[^1];
        Pack.BindBuyButton(product, Get<Button>("btnBuy"));
    }
}
