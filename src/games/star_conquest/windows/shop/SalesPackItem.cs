namespace Proj_rivo.Shop;

/// <summary>A pack in the store.</summary>
public sealed class SalesPackItem : BaseItem
{
    public void SetData(GameProductConfig product) { }
}
