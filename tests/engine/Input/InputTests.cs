/*
 * Checks how scripted touches, keys and text reach the static Input class and the components.
 * Calls to game.Touch only queue events; the next game.Step turns them into the state that Input
 * shows for that frame. Tests therefore first script, then step, then look. Phases, typed text and
 * wheel hold for one frame, whereas a held finger or key lasts until it is released.
 */
using System.Numerics;

namespace Tests.Engine;

public class InputTests
{
    static readonly Vector2 here = new(100, 200), there = new(160, 240);

    static string Fingers() => string.Join(", ", Input.Touches.Select(t => $"{t.Id} {t.Phase}"));

    [Fact]
    public void A_press_and_its_release_between_two_frames_are_reported_in_separate_frames()
    {
        using var game = new HeadlessGame(new());
        // Two complete taps are queued before the first frame. They need four frames, as a press
        // and its release in the same frame would hide the tap from code that looks once per
        // frame.
        game.Touch.Press(here);
        game.Touch.Release(here);
        game.Touch.Press(there);
        game.Touch.Move(here);
        game.Touch.Release(here);

        var seen = new List<string>();
        for (var i = 0; i < 6; i++)
        {
            game.Step();
            seen.Add(Fingers() + (Input.WasPointerPressed ? " pressed" : "")
                + (Input.IsPointerDown ? " down" : "") + (Input.WasPointerReleased ? " released" : ""));
        }
        // The second tap gets the number 0 again, and nothing is left over for the last two
        // frames.
        Assert.Equal(["0 Began pressed down", "0 Ended released", "0 Began pressed down", "0 Ended released", "", ""], seen);
        Assert.Equal(here, Input.PointerPosition);
    }

    [Fact]
    public void The_movements_within_one_frame_are_added_up()
    {
        using var game = new HeadlessGame(new());
        game.Touch.Press(here);
        game.Step();
        // Both movements end up in one touch: from (100, 200) by way of (110, 200) to (160, 240)
        // is (60, 40) in total.
        game.Touch.Move(here + new Vector2(10, 0));
        game.Touch.Move(there);
        game.Step();
        Assert.Equal(new Touch(0, TouchPhase.Moved, there, there - here), Input.Touches[0]);
        game.Step();
        Assert.Equal(new Touch(0, TouchPhase.Still, there, Vector2.Zero), Input.Touches[0]);
        // A release at another place also counts as movement, so the last touch carries the way
        // back.
        game.Touch.Release(here);
        game.Step();
        Assert.Equal(new Touch(0, TouchPhase.Ended, here, here - there), Input.Touches[0]);
    }

    [Fact]
    public void Several_fingers_are_tracked_separately_and_the_pointer_follows_the_first()
    {
        using var game = new HeadlessGame(new());
        game.Touch.Press(here);
        game.Touch.Press(there, finger: 1);
        game.Step();
        Assert.Equal("0 Began, 1 Began", Fingers());
        // Without a number this cancels finger 0, while finger 1 stays down.
        game.Touch.CancelTouch();
        game.Touch.Move(here, finger: 1);
        game.Step();
        Assert.Equal("0 Cancelled, 1 Moved", Fingers());
        Assert.Equal(here, Input.PointerPosition);
        // Hovering moves the pointer without a touch, even though finger 1 still rests elsewhere.
        // The release of finger 2, which was never pressed, has no effect.
        game.Touch.Hover(there);
        game.Touch.Release(here, finger: 2);
        game.Step();
        Assert.Equal("1 Still", Fingers());
        Assert.Equal(there, Input.PointerPosition);
    }

    class KeyListener : Component
    {
        public readonly List<string> Heard = [];
        /// <summary>
        /// Noted as well, to show that a component is started before it receives its first key.
        /// </summary>
        protected override void OnStart() => Heard.Add("started");
        protected override void OnKey(Key key, bool repeated) => Heard.Add(key + (repeated ? " again" : ""));
    }

    [Fact]
    public void Components_receive_keys_in_order_and_a_short_press_lasts_one_frame()
    {
        using var game = new HeadlessGame(new());
        var listener = new SceneObject().Add<KeyListener>();
        // Pressed and released before the frame, yet the key must be seen as down for that one
        // frame.
        game.Touch.PressAndReleaseKey(Key.Escape);
        game.Touch.HoldKey(Key.A);
        game.Touch.Type("a");
        game.Touch.Type("é");
        game.Touch.Scroll(1);
        game.Step();
        Assert.True(Input.WasKeyPressedThisFrame(Key.Escape) && Input.IsKeyDown(Key.Escape));
        Assert.Equal("aé", Input.TypedText);
        Assert.Equal(1, Input.Wheel);

        // The key is already held, so this arrives as a repetition.
        game.Touch.HoldKey(Key.A);
        game.Step();
        Assert.True(!Input.WasKeyPressedThisFrame(Key.Escape) && !Input.IsKeyDown(Key.Escape) && Input.IsKeyDown(Key.A));
        Assert.Equal("", Input.TypedText);
        Assert.Equal(0, Input.Wheel);
        Assert.Equal(["started", "Escape", "A", "A again"], listener.Heard);
    }

    [Fact]
    public void Touches_and_keys_are_reset_for_the_next_game()
    {
        using (var game = new HeadlessGame(new()))
        {
            game.Touch.Press(here);
            game.Touch.HoldKey(Key.A);
            game.Step();
            // No frame follows in this game, so the release is still waiting when the game ends.
            // The next game must see neither it nor the finger and the key that were down.
            game.Touch.Release(here);
        }
        using var next = new HeadlessGame(new());
        next.Step();
        Assert.Empty(Input.Touches);
        Assert.False(Input.IsPointerDown || Input.WasPointerReleased || Input.IsKeyDown(Key.A));
    }

    [Fact]
    public void An_input_script_can_be_passed_in_the_games_options()
    {
        // Here the test creates the script itself and hands it over, instead of using game.Touch.
        var script = new ScriptedInput();
        using var game = new HeadlessGame(new() { Devices = [script] });
        script.Press(here);
        game.Step();
        Assert.Equal("0 Began", Fingers());
    }

    [Fact]
    public void CentreOf_returns_the_screen_position_of_widgets_and_3D_objects()
    {
        using var game = new HeadlessGame(new());
        var camera = new SceneObject("camera") { Tag = "MainCamera", Position = new(0, 8, -8) }.Add<Camera>();
        camera.Object.LookAt(Vector3.Zero);
        var tower = new SceneObject("tower") { Position = new(1, 0, 2) }.Add<SphereCollider>();
        // Goes there and back: the object's screen position becomes a ray, which must hit the same
        // object.
        Assert.True(Physics.Raycast(camera.GetScreenRay(ScriptedInput.GetScreenPosition(tower.Object)), 100, Layers.All, out var hit));
        Assert.Equal("tower", hit.Object.Name);

        var canvas = new SceneObject("canvas").Add<Canvas>();
        (canvas.Kind, canvas.Camera) = (CanvasKind.Camera, camera);
        var button = new SceneObject("button", canvas.Object).Add<RectTransform>();
        // Both anchors are in one corner, so the offsets are the button's edges and its centre is
        // (150, 230).
        button.SetAnchorsAndOffsets(Vector2.Zero, Vector2.Zero, new(100, 200), new(200, 260));
        // Lets the canvas go through a frame before the button's position is read.
        game.Step();
        var centre = ScriptedInput.GetScreenPosition(button.Object);
        Assert.Equal(0, Vector2.Distance(new(150, 230), centre), 0.1f);
    }
}
