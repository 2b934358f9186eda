namespace Proj_serka.Home;

public sealed class HomeUI : BaseUI
{
    public HomeUI() => UINode = EUINode.UIAlert;
}
