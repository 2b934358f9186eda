/*
 * Connects the widgets of a finished layout, found by name: the slider drives a label and a bar,
 * the switch enables a button, and the others report through HomeUI.ShowMessage.
 */
namespace Gallery;

public sealed class ControlsUI : PageUI
{
    protected override void OpenLater()
    {
        base.OpenLater();
        var number = Get<Label>("number");
        var bar = Get<Image>("bar");
        Get<Slider>("slider").AddChange(value =>
        {
            // A value of 30 writes "30" and fills 0.3 of the bar.
            number.Text = value.ToString();
            bar.Fill = value / 100;
        });
        var special = Get<Button>("btnSpecial");
        special.AddClick(() => HomeUI.ShowMessage("Special"));
        Get<Toggle>("switch").AddChange((on, _) => special.IsInteractable = on);
        var weather = Get<Dropdown>("dropdown");
        weather.AddChange(value => HomeUI.ShowMessage(weather.Options[value]));
        Get<InputField>("field").Submitted += name => HomeUI.ShowMessage($"Hello, {name}!");
    }
}
