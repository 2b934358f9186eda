/*
 * Builds the page for buttons, a switch, a slider, a drop-down and a text field. Build lays out
 * one panel and passes it to a helper for each control that needs parts; a helper first places the
 * pictures and texts, then assigns them to its component. Starting values are set before the
 * handlers are attached. The switch, the drop-down and the field report through GalleryScene.Tell.
 */
namespace Gallery;

static class ControlsPage
{
    public static void Build(SceneObject page)
    {
        var panel = Parts.Panel(page, "Controls", 0, 0, 640, 920);
        Parts.Button(panel, "Green", "Go on", -150, 290, 280, 104);
        Parts.Button(panel, "Blue", "Quiet", 150, 290, 280, 104);
        Parts.Button(panel, "Gold", "Reward", -200, 160, 180, 84);
        Parts.Button(panel, "Red", "Fight", 0, 160, 180, 84);
        var special = Parts.Button(panel, "Violet", "Special", 200, 160, 180, 84);

        AddSwitch(panel, "Special reacts", 40, special);
        AddSlider(panel);
        AddDropdown(panel);
        AddField(panel);
    }

    /// <summary>
    /// The switch governs the button passed in as `what`, so that button has to be built first.
    /// </summary>
    static void AddSwitch(SceneObject panel, string text, float y, Button what)
    {
        Parts.Text(panel, text, 34, -120, y, 300, 60, Parts.Brown);
        var body = Parts.Picture(panel, "switch-off", 190, y, 112, 60, "Switch");
        var on = Parts.Picture(body, "switch-on", 0, 0, 112, 60);
        var toggle = body.Add<Toggle>();
        var knob = Parts.Picture(body, "knob", -26, 1, 52, 52);
        toggle.Mark = on;
        toggle.IsOn = true;
        var look = body.Add<SwitchLook>();
        (look.Knob, look.Way) = (knob, 52);
        // Attached after IsOn is set, so the starting value can't reach Tell, whose label
        // GalleryScene creates only once the pages are built. Inside the handler, `on` is the new
        // state and not the picture above.
        toggle.ValueChanged += on =>
        {
            what.IsInteractable = on;
            GalleryScene.Tell(on ? "Special reacts" : "Special sleeps");
        };
    }

    static void AddSlider(SceneObject panel)
    {
        // The text repeats the slider's starting value by hand, because the handler below is
        // attached too late to write it.
        var number = Parts.Text(panel, "30", 34, 230, -70, 100, 60, Parts.Brown);
        var body = Parts.Picture(panel, "groove", -50, -70, 440, 34, "Slider");
        // The way is 400 wide in a groove of 440, which leaves 20 at either end.
        var way = Parts.Place(body, "Way", 0, 0, 400, 20);
        var fill = Parts.Picture(way, "bar", 0, 0, 0, 20);
        // Only the lower left corner moves, so the bar begins 12 further left and is 12 wide
        // instead of 0.
        fill.Area!.OffsetMin -= new Vector2(12, 0);
        fill.Get<Image>()!.Colour = Colour.Rgb(0xFFC94D);
        var knob = Parts.Picture(way, "knob", 0, 0, 56, 56, "Handle");
        var slider = body.Add<Slider>();
        (slider.FillPart, slider.Handle, slider.Maximum, slider.WholeNumbers, slider.Value) = (fill, knob, 100, true, 30);
        slider.ValueChanged += value => number.Text = value.ToString();
    }

    static void AddDropdown(SceneObject panel)
    {
        var body = Parts.Picture(panel, "navy", 0, -190, 500, 80, "Dropdown");
        var dropdown = body.Add<Dropdown>();
        dropdown.Caption = Parts.Text(body, "", 34, -20, 0, 400, 60);
        Parts.Picture(body, "Icons/unfold", 206, 0, 48, 48);
        var list = Parts.Picture(body, "panel", 0, -160, 500, 216, "Choices");
        var column = list.Add<ColumnLayout>();
        column.Padding = new(14);
        dropdown.List = list;
        // The width is that of the list less the padding on both sides: 500 - 2 * 14 = 472.
        dropdown.Item = Parts.Picture(list, "navy", 0, 0, 472, 62, "Choice");
        Parts.Text(dropdown.Item, "", 32, 0, 0, 440, 50);
        dropdown.Options = ["Calm sea", "Fresh wind", "Storm"];
        // The value is an index into Options: 1 reports "Fresh wind".
        dropdown.ValueChanged += value => GalleryScene.Tell(dropdown.Options[value]);
    }

    static void AddField(SceneObject panel)
    {
        var body = Parts.Picture(panel, "field", 0, -320, 500, 84, "Field");
        var field = body.Add<InputField>();
        field.TextPart = Parts.Text(body, "", 34, 0, 0, 440, 60, Parts.Brown);
        // Has the same place, size and alignment as TextPart, so that the hint stands where the
        // typed text will.
        field.Hint = Parts.Text(body, "Write your name", 34, 0, 0, 440, 60, Parts.Brown.WithAlpha(0.45f));
        (field.TextPart.Align, field.Hint.Align, field.MaximumLength) = (TextAlign.Left, TextAlign.Left, 16);
        field.Submitted += name => GalleryScene.Tell($"Hello, {name}!");
    }
}
