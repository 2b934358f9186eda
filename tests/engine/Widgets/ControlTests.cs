/*
 * Plays widgets such as buttons, toggles, sliders and dropdowns through scripted input and checks
 * their state and the events they raise. Each test builds its own TestScreen, places widgets on
 * it, sends taps, drags or keys through screen.Game and then asserts. Positions given to Place
 * count from the parent's lower left corner, with y pointing up, so a child at 200, 200 sits in
 * the middle of a 400 by 400 parent. Recorder keeps its calls in static state, so a test that
 * reads them first calls Recorder.Taken to empty the list.
 */
using System.Numerics;

namespace Tests.Engine.Widgets;

public class ControlTests
{
    [Fact]
    public void A_disabled_button_ignores_clicks_but_still_receives_pointer_events()
    {
        using var screen = new TestScreen();
        var clicks = 0;
        var group = screen.Place<CanvasGroup>("group", 360, 640, 400, 400);
        var button = TestScreen.Place<Image>(group.Object, "button", 200, 200).Object.Add<Button>();
        button.Object.Add<Recorder>();
        // This listener is added before the counting one, so a count of 1 after the first tap
        // proves that its exception doesn't keep later listeners from being called.
        button.Clicked += () => throw new InvalidOperationException("a listener that fails");
        button.Clicked += () => clicks++;
        screen.Game.Tap(button.Object);
        Assert.Equal(1, clicks);

        group.IsInteractable = false;
        // Clears the selection and drops the calls recorded so far, so that the string below holds
        // just what the next tap causes.
        screen.Events.Select(null);
        Recorder.Taken();
        screen.Game.Tap(button.Object);
        Assert.False(button.IsPressed);
        // The pointer events still arrive, click included, while Clicked isn't raised: the count
        // is still 1 when it is checked below.
        Assert.Equal("button enter, button down, button up, button click, button exit", Recorder.Taken());
        group.IsInteractable = true;
        // The group is on again and the button itself is off, which tests the second way to
        // disable it.
        button.IsInteractable = false;
        screen.Game.Tap(button.Object);
        Assert.Equal(1, clicks);
        button.IsInteractable = true;
        screen.Game.Tap(button.Object);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void Enter_presses_the_selected_button_only_once_however_long_it_is_held()
    {
        using var screen = new TestScreen();
        var clicks = 0;
        var button = screen.Place<Image>("button", 360, 640).Object.Add<Button>();
        button.Clicked += () => clicks++;
        screen.Events.Select(button.Object);
        // The key is held anew before each of the ten frames, so the button sees one long press. A
        // button that reacted to the held state would count up to 10.
        for (var i = 0; i < 10; i++)
        {
            screen.Game.Touch.HoldKey(Key.Enter);
            screen.Game.Step();
        }
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Exactly_one_toggle_of_a_group_is_on()
    {
        using var screen = new TestScreen();
        var group = screen.Place<ToggleGroup>("group", 360, 640);
        var changes = new List<string>();
        // ToArray is needed because Select is lazy: without it, each later pass over the toggles
        // would place three new ones.
        var toggles = Enumerable.Range(0, 3).Select(i =>
        {
            var toggle = screen.Place<Image>("tab" + i, 100 + 150 * i, 300).Object.Add<Toggle>();
            toggle.Mark = new("mark", toggle.Object);
            toggle.Group = group;
            toggle.ValueChanged += on => changes.Add($"{i}{(on ? "on" : "off")}");
            return toggle;
        }).ToArray();
        // No toggle was switched on by the test, so the group turns on the first one during this
        // frame and that toggle reports it.
        screen.Game.Step();
        Assert.Equal("0on", string.Join(" ", changes));
        changes.Clear();

        screen.Game.Tap(toggles[2].Object);
        // The second tap hits the toggle that is already on. The group doesn't allow none, so it
        // stays on and reports nothing; the first tap reports the old toggle's off before the new
        // one's on.
        screen.Game.Tap(toggles[2].Object);
        Assert.Equal("0off 2on", string.Join(" ", changes));
        Assert.Equal([false, false, true], toggles.Select(t => t.Mark!.IsActive));
        // The silent change still moves the group's choice from 2 to 1, but raises no event, so
        // the count of changes stays 2.
        toggles[1].SetSilently(true);
        Assert.Equal([false, true, false], toggles.Select(t => t.IsOn));
        Assert.Equal(2, changes.Count);

        // Now a tap on the active toggle may turn it off and leave the group without one.
        group.AllowsNone = true;
        screen.Game.Tap(toggles[1].Object);
        Assert.Null(group.Active);
    }

    [Fact]
    public void A_slider_follows_the_finger_without_jumping_when_its_handle_is_grabbed()
    {
        using var screen = new TestScreen();
        var slider = screen.Place<Image>("slider", 360, 640, 400, 40).Object.Add<Slider>();
        slider.Handle = TestScreen.Place<Image>(slider.Object, "handle", 0, 20, 40, 40).Object;
        var fill = TestScreen.Place<Image>(slider.Object, "fill", 0, 20, 0, 20).RectTransform;
        slider.FillPart = fill.Object;
        slider.Maximum = 10;
        // The slider spans x 160 to 560, so one unit is 40 wide. At 5 the handle stands at 360 and
        // the fill is 200 wide.
        slider.Value = 5;
        Assert.Equal(200, fill.Width);

        // The finger grabs the handle 10 right of its centre and moves by 80, which is 2 units: 5
        // becomes 7. Had the handle jumped to the finger, the value would be (450 - 160) / 40 =
        // 7.25.
        screen.Game.Drag(new(370, 640), new(450, 640));
        Assert.Equal(7, slider.Value, 0.001);
        // The handle now covers 420 to 460, so this press lands beside it and sets the value
        // directly: (200 - 160) / 40 = 1.
        screen.Game.Tap(new Vector2(200, 640));
        Assert.Equal(1, slider.Value, 0.001);
        slider.WholeNumbers = true;
        // The finger ends beyond the right end and far above the slider. The drag goes on outside
        // the widget, and the value stops at the maximum with the handle at 160 + 400 = 560.
        screen.Game.Drag(new(200, 640), new(700, 900));
        Assert.Equal(10, slider.Value);
        Assert.Equal(560, ScriptedInput.GetScreenPosition(slider.Handle).X);
    }

    [Fact]
    public void A_slider_keeps_a_value_that_is_set_before_its_limits()
    {
        using var screen = new TestScreen();
        // The object starts inactive, so the value is set while Maximum still has its default.
        // Cutting the value to the limits at that moment could lose the 30; it has to last until
        // the slider is activated with its final limits.
        var slider = new SceneObject("slider", screen.Canvas.Object, active: false).Add<Slider>();
        slider.Value = 30;
        slider.Maximum = 50;
        slider.Object.SetActive(true);
        Assert.Equal(30, slider.Value);
    }

    [Fact]
    public void The_face_of_a_pressed_button_sinks_and_springs_back()
    {
        using var screen = new TestScreen();
        var button = screen.Place<Image>("button", 360, 640, 200, 100);
        var face = TestScreen.Place<Image>(button.Object, "Face", 100, 55, 200, 90).RectTransform;
        button.Object.Add<Button>();
        var look = button.Object.Add<PressLook>();
        // The resting place has to be read before the press moves the face.
        var rest = face.AnchoredPosition;

        screen.Game.Touch.Press(new(360, 640));
        screen.Game.Step(10);
        Assert.Equal(rest.Y - look.Depth, face.AnchoredPosition.Y, 0.01);
        Assert.Equal(0.75f, button.Colour.G, 0.01);
        // The finger leaves the button, which spans y 590 to 690, but isn't lifted. The face and
        // the colour must return without a release.
        screen.Game.Touch.Move(new(360, 200));
        screen.Game.Step(30);
        Assert.Equal(rest.Y, face.AnchoredPosition.Y, 0.01);
        Assert.Equal(1, button.Colour.G, 0.001);
    }

    [Fact]
    public void A_button_that_is_pressed_while_it_fades_in_stays_visible()
    {
        using var screen = new TestScreen();
        var button = screen.Place<Image>("button", 360, 640, 200, 100);
        button.Object.Add<Button>();
        button.Object.Add<PressLook>();
        // The fade starts at alpha 0 at once, so the tap comes while the button is almost
        // invisible. A press look that restored the whole colour it found at the press would leave
        // the button faded; comparing with white checks alpha and tint together.
        button.TweenAlpha(1, 0.3f).SetAndApplyStart(0);
        screen.Game.Tap(button.Object);
        screen.Game.Step(60);
        Assert.Equal(Colour.White, button.Colour);
    }

    [Fact]
    public void A_spotlight_overlay_blocks_presses_except_in_the_hole_that_follows_an_object()
    {
        using var screen = new TestScreen();
        var button = screen.Place<Image>("button", 360, 640);
        button.Object.Add<Recorder>();
        // Placed after the button and as large as the screen, the cover lies above it and blocks
        // the first tap, because it has no hole yet.
        var cover = screen.Place<SpotlightOverlay>("cover", 360, 640, 720, 1280);
        Recorder.Taken();
        screen.Game.Tap(button.Object);
        cover.Hole = button.Object;
        screen.Game.Tap(button.Object);
        // The hole has to move along with the button, so the third tap gets through as the second
        // did. The button's old place is covered again, which the last assertion checks.
        button.RectTransform.AnchoredPosition += new Vector2(200, 0);
        screen.Game.Tap(button.Object);
        Assert.Equal(2, Recorder.Calls.Count(call => call == "button click"));
        Assert.Same(cover.Object, screen.Events.HitTest(new Vector2(360, 640)));
    }

    [Fact]
    public void A_dropdown_opens_above_all_widgets_and_closes_after_a_choice_or_a_press_beside_it()
    {
        using var screen = new TestScreen();
        var dropdown = screen.Place<Image>("dropdown", 360, 640, 200, 60).Object.Add<Dropdown>();
        var list = TestScreen.Place<Image>(dropdown.Object, "list", 100, -150, 200, 240);
        var column = list.Object.Add<ColumnLayout>();
        dropdown.Item = TestScreen.Place<Image>(list.Object, "item", 0, 0, 200, 60).Object;
        dropdown.List = list.Object;
        dropdown.Options = ["low", "middle", "high"];
        // Switches the dropdown off and on so that it is enabled with its item, list and options
        // in place; they were assigned after it had been added.
        dropdown.Object.SetActive(false);
        dropdown.Object.SetActive(true);
        // This image comes later in the hierarchy and spans y 290 to 590, so it would cover the
        // list, at 340 to 580, if the open list weren't raised above other widgets.
        screen.Place<Image>("later", 360, 440, 300, 300);
        var chosen = new List<int>();
        dropdown.ValueChanged += chosen.Add;

        screen.Game.Tap(dropdown.Object);
        Assert.True(dropdown.IsOpen);
        screen.Game.Tap(new Vector2(100, 1000));
        Assert.False(dropdown.IsOpen);
        screen.Game.Tap(dropdown.Object);
        // Child 0 is the item that serves as the pattern, so child 2 is the second option, index
        // 1. The earlier press beside the list added nothing to the chosen values.
        screen.Game.Tap(column.Object.Children[2]);
        Assert.False(dropdown.IsOpen);
        Assert.Equal([1], chosen);
        // Closing removes the copies and leaves the pattern item alone in the list.
        Assert.Single(column.Object.Children.ToArray());
    }
}
