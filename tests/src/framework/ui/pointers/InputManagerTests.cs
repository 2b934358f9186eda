using System.Numerics;

namespace Tests.Framework.Ui;

public sealed class InputManagerTests : IDisposable
{
    static readonly Vector2 place = new(300, 300);

    readonly HeadlessGame game = new(new());
    readonly List<string> heard = [];

    public InputManagerTests()
    {
        InputManager.AddTouchBeginListener((_, _) => heard.Add("begin"));
        InputManager.AddTouchMoveListener((x, _) => heard.Add("move " + x));
        InputManager.AddTouchEndListener((_, _) => heard.Add("end"));
        InputManager.AddClickListener((_, _) => heard.Add("click"));
        InputManager.AddMulTouchMoveListener((count, touches) => heard.Add($"{count} fingers {touches[0].id} {touches[1].id}"));
        InputManager.AddMulTouchEndListener(() => heard.Add("all gone"));
        InputManager.AddScaleListener(scale => heard.Add("scale " + scale));
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(49, "begin, move 349, end, click, all gone")]
    [InlineData(50, "begin, move 350, end, all gone")]
    public void A_finger_clicks_where_it_hardly_moved(float way, string expected)
    {
        game.Drag(place, place + new Vector2(way, 0), frames: 1);
        game.Step();
        Assert.Equal(expected, string.Join(", ", heard));
    }

    [Fact]
    public void The_mouse_clicks_before_its_end_but_not_when_it_is_taken_away()
    {
        game.Touch.Hover(place);
        game.Tap(place);
        Assert.Equal(["begin", "click", "end"], heard);

        heard.Clear();
        A_finger_that_is_taken_away_ends_without_a_click();
    }

    [Fact]
    public void A_finger_that_is_taken_away_ends_without_a_click()
    {
        game.Touch.Press(place);
        game.Step();
        game.Touch.Cancel();
        game.Step();
        Assert.Equal(["begin", "end"], heard);
    }

    [Fact]
    public void Fingers_that_part_tell_the_scale_of_the_first_two()
    {
        for (var finger = 0; finger < 3; finger++) game.Touch.Press(place + new Vector2(100 * finger, 0), finger);
        game.Step();
        game.Touch.Release(place, 1);
        game.Touch.Move(place + new Vector2(250, 0), 2);
        game.Step();
        Assert.Equal(["2 fingers 0 2", "scale 3"], heard);
    }

    [Fact]
    public void A_held_key_goes_down_once_and_is_told_with_every_key_event()
    {
        InputManager.AddKeyDownListener(key => heard.Add("down " + key));
        InputManager.AddKeyUpListener(key => heard.Add("up " + key));
        InputManager.AddKeyHoldListener(keys => heard.Add("held " + string.Join("+", keys)));
        game.Touch.HoldKey(Key.A);
        game.Step(5);
        game.Touch.HoldKey(Key.A);
        game.Touch.HoldKey(Key.B);
        game.Step();
        game.Touch.ReleaseKey(Key.A);
        game.Step();
        Assert.Equal(["down A", "held A", "held A", "down B", "held A+B", "up A", "held B"], heard);
    }
}
