/*
 * Checks which input events widgets receive, and in which order, when a touch, the mouse or the
 * keyboard acts on them. A test builds a TestScreen, places widgets on it, gives scripted input to
 * Game and steps the frames that process it. Recorders write into one static list, and
 * Recorder.Taken returns that list as text and empties it, so an assertion covers just the events
 * since the previous Taken. Positions are screen units, counted from the lower left corner.
 */
using System.Numerics;

namespace Tests.Engine.Widgets;

public class PointerTests
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so this clears whatever an earlier
    /// test left in the static list.
    /// </summary>
    public PointerTests() => Recorder.Taken();

    [Fact]
    public void A_tap_raises_enter_down_up_click_and_exit()
    {
        using var screen = new TestScreen();
        var box = screen.Record("box", 200, 300);
        screen.Game.Tap(box.Object);
        Assert.Equal("box enter, box down, box up, box click, box exit", Recorder.Taken());
        // The box covers 150 to 250 by 250 to 350, so this tap reaches nothing.
        screen.Game.Tap(new Vector2(600, 900));
        Assert.Equal("", Recorder.Taken());
    }

    [Fact]
    public void A_drag_onto_another_widget_ends_with_up_drop_and_drag_end()
    {
        using var screen = new TestScreen();
        screen.Record("from", 200, 300);
        screen.Record("to", 200, 600);
        screen.Game.Drag(new(200, 300), new(200, 600), frames: 1);
        // The pointer has already left the first widget when the drag begins, yet that widget
        // still gets the drag events and the up. There is no click, because the release happens
        // over another widget.
        Assert.Equal("from enter, from down, from exit, to enter, from begin drag, from drag, from up, to drop of from, from end drag, to exit",
            Recorder.Taken());
    }

    [Fact]
    public void A_drag_that_is_released_over_the_same_widget_still_clicks()
    {
        using var screen = new TestScreen();
        screen.Record("box", 200, 300);
        // Both points lie inside the box, which reaches from 150 to 250, so the drag of 40 units
        // ends with a click and with a drop of the box on itself.
        screen.Game.Drag(new(180, 300), new(220, 300), frames: 1);
        Assert.Equal("box enter, box down, box begin drag, box drag, box up, box click, box drop of box, box end drag, box exit", Recorder.Taken());
    }

    [Fact]
    public void Movements_of_a_few_units_start_no_drag()
    {
        using var screen = new TestScreen();
        screen.Record("box", 200, 300);
        // The move is about 7.2 units long (6 across, 4 up), which is too short for a drag and
        // still counts as a click.
        screen.Game.Drag(new(200, 300), new(206, 304), frames: 1);
        Assert.Equal("box enter, box down, box up, box click, box exit", Recorder.Taken());
    }

    [Fact]
    public void A_press_goes_to_the_nearest_handler_and_enter_events_to_all_ancestors()
    {
        using var screen = new TestScreen();
        var outer = screen.Record("outer", 300, 300, 300, 300);
        var inner = screen.Record("inner", 150, 150, 200, 200, outer.Object);
        // All three widgets are centred at (300, 300). The picture on top has no handler, so the
        // press climbs to inner and stops there, while outer gets only enter and exit.
        TestScreen.Place<Image>(inner.Object, "picture", 100, 100);
        screen.Game.Tap(new Vector2(300, 300));
        Assert.Equal("inner enter, outer enter, inner down, inner up, inner click, inner exit, outer exit", Recorder.Taken());
    }

    [Fact]
    public void A_release_outside_the_button_is_no_click()
    {
        using var screen = new TestScreen();
        screen.Place<Image>("button", 200, 300).Object.Add<Button>().Clicked += () => Recorder.Calls.Add("clicked");
        screen.Game.Touch.Press(new(200, 300));
        screen.Game.Step();
        // The button ends at x = 250, so the release misses it. The tap further down shows that
        // the button still works after the abandoned press.
        screen.Game.Touch.Move(new(500, 300));
        screen.Game.Touch.Release(new(500, 300));
        screen.Game.Step(2);
        Assert.Equal("", Recorder.Taken());
        screen.Game.Tap(new Vector2(200, 300));
        Assert.Equal("clicked", Recorder.Taken());
    }

    [Fact]
    public void Hidden_widgets_receive_the_release_and_destroyed_ones_dont()
    {
        using var screen = new TestScreen();
        var box = screen.Record("box", 200, 300);
        var ghost = screen.Record("ghost", 500, 300);
        foreach (var target in new[] { box, ghost })
        {
            screen.Game.Touch.Press(ScriptedInput.GetScreenPosition(target.Object));
            screen.Game.Step();
            // Drops enter and down, so that only the effects of hiding or destroying are compared.
            Recorder.Taken();
            if (target == box) box.Object.SetActive(false);
            else ghost.Object.Destroy();
            // This point is over neither widget. The hidden box gets its up because it was
            // pressed, not because the pointer is there.
            screen.Game.Touch.Release(new(300, 300));
            screen.Game.Step();
            Assert.Equal(target == box ? "box exit, box up" : "", Recorder.Taken());
        }
    }

    [Fact]
    public void Disabling_the_event_system_cancels_all_presses()
    {
        using var screen = new TestScreen();
        screen.Record("box", 200, 300);
        screen.Game.Touch.Press(new(200, 300));
        screen.Game.Step();
        screen.Events.Enabled = false;
        // No frame is stepped after the change, so up and exit are raised while Enabled is being
        // set. They come without a click.
        Assert.Equal("box enter, box down, box up, box exit", Recorder.Taken());
        Assert.Null(EventSystem.Current);
        screen.Game.Touch.Release(new(200, 300));
        screen.Game.Step();
        Assert.Equal("", Recorder.Taken());
    }

    [Fact]
    public void The_mouse_enters_a_widget_without_a_press_and_stays_inside_after_a_click()
    {
        using var screen = new TestScreen();
        screen.Record("box", 200, 300);
        screen.Game.Touch.Hover(new(200, 300));
        screen.Game.Step();
        screen.Game.Tap(new Vector2(200, 300));
        screen.Game.Step();
        // Unlike after a touch, no exit follows the click, because the mouse remains over the box
        // until it hovers at x = 400.
        Assert.Equal("box enter, box down, box up, box click", Recorder.Taken());
        screen.Game.Touch.Hover(new(400, 300));
        screen.Game.Step();
        Assert.Equal("box exit", Recorder.Taken());
    }

    [Fact]
    public void The_selected_widget_receives_keys_until_another_one_is_pressed()
    {
        using var screen = new TestScreen();
        var button = screen.Place<Image>("button", 200, 300).Object.Add<Button>();
        button.Object.Add<Recorder>();
        screen.Game.Tap(button.Object);
        Assert.Same(button.Object, screen.Events.Selected);
        Recorder.Taken();
        screen.Game.Touch.PressAndReleaseKey(Key.Up);
        screen.Game.Touch.PressAndReleaseKey(Key.Enter);
        screen.Game.Step();
        Assert.Equal("button update, button move <0, 1>, button submit", Recorder.Taken());

        // The cover fills the screen of 720 by 1280. While it hides the button, the selection and
        // its updates continue, but Enter no longer submits. Tapping the cover, which has no
        // Button, then clears the selection.
        var cover = screen.Place<Image>("cover", 360, 640, 720, 1280);
        screen.Game.Touch.PressAndReleaseKey(Key.Enter);
        screen.Game.Step();
        Assert.Equal("button update", Recorder.Taken());
        screen.Game.Tap(cover.Object);
        Assert.Null(screen.Events.Selected);
        Assert.Equal("button deselected", Recorder.Taken());
    }
}
