namespace Gallery;

public sealed class ButtonsUI : PageUI
{
    protected override void OpenLater()
    {
        base.OpenLater();
        foreach (var button in Get("buttons").GetAllBelow<Button>())
            button.AddClick(() => HomeUI.Tell(button.Object.Name));
        Get<UIVideoBtn>("video").AddVideoPlayCallBack(success => HomeUI.Tell(success ? "Rewarded" : "Not rewarded"));
    }
}
