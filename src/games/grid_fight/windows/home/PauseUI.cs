namespace Proj_serka.Home;

public sealed class PauseUI : BaseUI
{
    public PauseUI() => UINode = EUINode.UIPopup;
}
