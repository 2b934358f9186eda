namespace Proj_serka.Home;

/// <summary>Holds a fight until the player goes on.</summary>
public sealed class PauseUI : BaseUI
{
    public PauseUI() => UINode = EUINode.UIPopup;

    protected override void OpenLater()
    {
        Get<Button>("btnContinue").AddClick(CloseSelf);
        GameFrameEntry.PauseGame(true, true);
    }

    public override void Dispose()
    {
        base.Dispose();
        GameFrameEntry.PauseGame(false, true);
    }
}
