/*
 * Makes the buttons in the "buttons" branch announce their object names, and the video button
 * report whether its callback signalled success.
 */
namespace Gallery;

public sealed class ButtonsUI : PageUI
{
    protected override void OpenLater()
    {
        base.OpenLater();
        foreach (var button in Get("buttons").GetAllInBranch<Button>())
            button.AddClick(() => HomeUI.ShowMessage(button.Object.Name));
        Get<UIVideoBtn>("video").AddVideoPlayCallBack(success => HomeUI.ShowMessage(success ? "Rewarded" : "Not rewarded"));
    }
}
