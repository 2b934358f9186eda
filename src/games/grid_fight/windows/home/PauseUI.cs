namespace Proj_serka.Home;

/// <summary>Holds a fight until the player goes on, or leaves it for the other game.</summary>
public sealed class PauseUI : BaseUI
{
    bool holdsTime;

    public PauseUI() => UINode = EUINode.UIPopup;

    protected override void OpenLater()
    {
        Get<Button>("btnContinue").AddClick(CloseSelf);
        Get<Button>("btnHome").AddClick(() =>
        {
            CloseSelf();
            Battle.GameUI.GoHome();
        });
        Module.CloseAbove(UINode);
        GameFrameEntry.PauseGame(holdsTime = true, true);
    }

    public override void Dispose()
    {
        base.Dispose();
        if (holdsTime) GameFrameEntry.PauseGame(false, true);
    }
}
