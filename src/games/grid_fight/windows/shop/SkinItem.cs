namespace Proj_serka.Shop;

public sealed class SkinItem : BaseItem
{
    public void SetData(SkinConfig row) { }
}
