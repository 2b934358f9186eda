namespace Proj_rivo.Shop;

/// <summary>A heap of coins in the store.</summary>
public sealed class CoinPackItem : BaseItem
{
    public void SetProduct(GameProductConfig product) { }
}
