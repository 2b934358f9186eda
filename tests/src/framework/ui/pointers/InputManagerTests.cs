/*
 * Checks which events the input manager raises for scripted touches, mouse moves and keys. The
 * constructor registers listeners that append short texts to one shared list, and each test feeds
 * input through the headless game, steps it and compares the whole list, so order and duplicates
 * count as well. Input takes effect only when the game steps. The game field is initialized before
 * the constructor body runs, so the listeners are added to a running game.
 */
using System.Numerics;

namespace Tests.Framework.Ui;

public sealed class InputManagerTests : IDisposable
{
    static readonly Vector2 place = new(300, 300);

    readonly HeadlessGame game = new(new());
    readonly List<string> events = [];

    public InputManagerTests()
    {
        InputManager.AddTouchBeginListener((_, _) => events.Add("begin"));
        InputManager.AddTouchMoveListener((x, _) => events.Add("move " + x));
        InputManager.AddTouchEndListener((_, _) => events.Add("end"));
        InputManager.AddClickListener((_, _) => events.Add("click"));
        InputManager.AddMulTouchMoveListener((count, touches) => events.Add($"{count} fingers {touches[0].id} {touches[1].id}"));
        InputManager.AddMulTouchEndListener(() => events.Add("all gone"));
        InputManager.AddScaleListener(scale => events.Add("scale " + scale));
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The limit is exclusive: from x = 300, a way of 49 ends at 349 and still clicks, while 50
    /// ends at 350 and doesn't. For a touch the click follows the end.
    /// </summary>
    [Theory]
    [InlineData(49, "begin, move 349, end, click, all gone")]
    [InlineData(50, "begin, move 350, end, all gone")]
    public void A_touch_that_moves_less_than_50_pixels_is_a_click(float way, string expected)
    {
        game.Drag(place, place + new Vector2(way, 0), frames: 1);
        game.Step();
        Assert.Equal(expected, string.Join(", ", events));
    }

    [Fact]
    public void The_mouse_raises_the_click_before_the_end_and_none_if_cancelled()
    {
        game.Touch.Hover(place);
        game.Tap(place);
        Assert.Equal(["begin", "click", "end"], events);

        // The test called next compares the complete list, so the events of the tap must go first.
        // It runs in the same game, after the mouse has hovered.
        events.Clear();
        A_cancelled_touch_raises_no_click();
    }

    [Fact]
    public void A_cancelled_touch_raises_no_click()
    {
        game.Touch.Press(place);
        game.Step();
        game.Touch.CancelTouch();
        game.Step();
        Assert.Equal(["begin", "end"], events);
    }

    [Fact]
    public void Spreading_fingers_raise_the_scale_change_of_the_first_two()
    {
        // The fingers start at x = 300, 400 and 500 in one frame, which raises no single-finger
        // begin. After finger 1 is lifted, fingers 0 and 2 are the first two, now 250 pixels
        // apart.
        for (var finger = 0; finger < 3; finger++) game.Touch.Press(place + new Vector2(100 * finger, 0), finger);
        game.Step();
        game.Touch.Release(place, 1);
        game.Touch.Move(place + new Vector2(250, 0), 2);
        game.Step();
        Assert.Equal(["2 fingers 0 2", "scale 3"], events);
    }

    [Fact]
    public void Fingers_that_are_lifted_in_the_same_frame_end_the_gesture_once()
    {
        game.Touch.Press(place, 0);
        game.Step();
        game.Touch.Press(place, 1);
        game.Step();
        for (var finger = 0; finger < 2; finger++) game.Touch.Release(place, finger);
        // The extra frames would reveal a second "all gone".
        game.Step(3);
        Assert.Equal(["begin", "all gone"], events);
    }

    [Fact]
    public void A_held_key_is_pressed_once_and_reported_with_every_key_event()
    {
        InputManager.AddKeyDownListener(key => events.Add("down " + key));
        InputManager.AddKeyUpListener(key => events.Add("up " + key));
        InputManager.AddKeyHoldListener(keys => events.Add("held " + string.Join("+", keys)));
        game.Touch.HoldKey(Key.A);
        game.Step(5);
        // Holding a key that is already down raises no second "down A", but it is a key event and
        // so reports the held keys again. Frames without a key event report nothing, as the five
        // steps above show.
        game.Touch.HoldKey(Key.A);
        game.Touch.HoldKey(Key.B);
        game.Step();
        game.Touch.ReleaseKey(Key.A);
        game.Step();
        Assert.Equal(["down A", "held A", "held A", "down B", "held A+B", "up A", "held B"], events);
    }

    [Fact]
    public void A_listener_can_block_the_input()
    {
        using var log = new LogLines();
        InputManager.AddKeyDownListener(key =>
        {
            events.Add("down " + key);
            // Blocking takes effect at once: key B, held in the same frame, is no longer reported.
            Input.IsBlocked = true;
        });
        game.Touch.HoldKey(Key.A);
        game.Touch.HoldKey(Key.B);
        game.Step(2);
        Assert.Equal(["down A"], events);
        Assert.Empty(log);
    }
}
