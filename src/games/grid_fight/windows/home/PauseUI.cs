namespace Proj_serka.Home;

/// <summary>Pauses the game until the player continues it or changes to the other game.</summary>
public sealed class PauseUI : BaseUI
{
    bool holdsTime;

    public PauseUI() => UINode = EUINode.UIPopup;

    protected override void OpenLater()
    {
        Get<Button>("btnContinue").AddClick(CloseWithSound);
        Get<Button>("btnHome").AddClick(() =>
        {
            CloseWithSound();
            Battle.GameUI.GoHome();
        });
        GameModule.UI.CloseWindowsAboveLayer(UINode);
        GameFrameEntry.PauseGame(holdsTime = true, true);
    }

    void CloseWithSound()
    {
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        CloseSelf();
    }

    public override void Dispose()
    {
        base.Dispose();
        if (holdsTime) GameFrameEntry.PauseGame(false, true);
    }
}
