namespace Proj_serka.Home;

/// <summary>Pauses the game until the player continues it or changes to the other game.</summary>
public sealed class PauseUI : BaseUI
{
    /// <summary>Whether this window has paused the game. It hasn't if it is closed while it is still opening.</summary>
    bool hasPausedGame;

    public PauseUI() => UINode = EUINode.UIPopup;

    protected override void OpenLater()
    {
        Get<Button>("btnContinue").AddClick(CloseWithSound);
        Get<Button>("btnHome").AddClick(() =>
        {
            // Report this before the pause ends, because its end would count as a continuation of the fight.
            ReportManager.Instance?.NewReportGameQuit();
            CloseWithSound();
            Battle.GameUI.GoHome();
        });
        GameModule.UI.CloseWindowsAboveLayer(UINode);
        hasPausedGame = true;
        GameFrameEntry.PauseGame(true, true);
    }

    void CloseWithSound()
    {
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        CloseSelf();
    }

    public override void Dispose()
    {
        base.Dispose();
        if (hasPausedGame) GameFrameEntry.PauseGame(false, true);
    }
}
