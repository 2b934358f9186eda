/*
 * Tests how ButtonScale animates a button's LocalScale on touches and on OnHold. The constructor
 * places the button at (360, 640) with a scale of 2, so that a relative size can be told from an
 * absolute one. The tests script touches at that point, and GetScaleAfter advances the frames
 * before it reads the scale.
 */
using System.Numerics;
using Tests.Engine.Widgets;

namespace Tests.Framework.Ui;

public sealed class ButtonScaleTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly SceneObject button;
    readonly ButtonScale scale;

    public ButtonScaleTests()
    {
        button = screen.Place<Image>("button", 360, 640).Object;
        button.LocalScale = new(2);
        button.Add<Button>();
        scale = button.Add<ButtonScale>();
    }

    public void Dispose() => screen.Dispose();

    float GetScaleAfter(int frames)
    {
        screen.Game.Step(frames);
        return button.LocalScale.X;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void A_pressed_button_shrinks_and_recovers_at_any_time_scale(float timeScale)
    {
        Clock.TimeScale = timeScale;
        screen.Game.Touch.Press(new(360, 640));
        // A pressed button has 0.8 of its own scale: 2 * 0.8 = 1.6. It gets there in 8 frames even
        // when the time scale is 0.
        Assert.Equal(1.6f, GetScaleAfter(8), 4);
        screen.Game.Touch.Release(new(360, 640));
        Assert.Equal(2, GetScaleAfter(8), 4);
    }

    [Fact]
    public void A_button_returns_to_its_normal_size_after_a_quick_tap()
    {
        screen.Game.Tap(button);
        Assert.Equal(2, GetScaleAfter(10), 4);
    }

    [Fact]
    public void A_button_only_shrinks_while_it_is_interactable()
    {
        button.Get<Button>()!.IsInteractable = false;
        screen.Game.Touch.Press(new(360, 640));
        Assert.Equal(2, GetScaleAfter(8));
        screen.Game.Touch.Release(new(360, 640));
        button.Get<Button>()!.IsInteractable = true;
        // Gives the release a frame of its own before the same point is pressed again.
        screen.Game.Step();
        screen.Game.Touch.Press(new(360, 640));
        Assert.Equal(1.6f, GetScaleAfter(8), 4);
    }

    [Fact]
    public void A_repeating_control_finishes_each_pulse_before_the_next()
    {
        scale.IsRepeating = true;
        screen.Game.Touch.Press(new(360, 640));
        Assert.Equal(2, GetScaleAfter(8));
        scale.OnHold();
        var least = 2f;
        for (var i = 0; i < 8; i++)
        {
            least = MathF.Min(least, GetScaleAfter(1));
            scale.OnHold();
        }
        // Pulses run around a scale of 1, not the button's own 2, so they bottom out at 0.8 and
        // end at 1. The OnHold calls during a pulse must not keep it from getting that low.
        Assert.Equal(0.8f, least, 4);
        scale.IsRepeating = false;
        Assert.Equal(1, GetScaleAfter(12), 4);
    }
}
