namespace Proj_serka.Home;

/// <summary>Holds a fight until the player goes on.</summary>
public sealed class PauseUI : BaseUI
{
    bool holdsTime;

    public PauseUI() => UINode = EUINode.UIPopup;

    protected override void OpenLater()
    {
        Get<Button>("btnContinue").AddClick(CloseSelf);
        Module.CloseAbove(UINode);
        GameFrameEntry.PauseGame(holdsTime = true, true);
    }

    public override void Dispose()
    {
        base.Dispose();
        if (holdsTime) GameFrameEntry.PauseGame(false, true);
    }
}
