namespace Proj_serka.Shop;

public sealed class SkinUI : BaseUI
{
    public SkinUI() => UINode = EUINode.UIAlert;
}
