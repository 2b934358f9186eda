/*
 * Tests the cover that darkens the screen between scenes, through the shared `TransitionAnima.I`.
 * Each test starts fades with Hide and Show, steps the game by a number of frames, and then
 * compares the darkness, the recorded callbacks and whether a tap still reaches the button. The
 * frame counts decide which moment of a fade a test sees, so they must change together with the
 * fade's length.
 */
using Tests.Engine.Widgets;

namespace Tests.Framework.Ui;

public sealed class TransitionTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly Image button;
    readonly List<string> calls = [];
    int presses;

    public TransitionTests()
    {
        button = screen.Place<Image>("button", 360, 640);
        button.Object.Add<Button>().Clicked += () => presses++;
    }

    public void Dispose() => screen.Dispose();

    Action RecordCall(string what) => () => calls.Add(what);

    /// <summary>
    /// Taps once and compares the counter before and after, so earlier presses don't matter and a
    /// test can ask repeatedly.
    /// </summary>
    bool CanPressButton()
    {
        var before = presses;
        screen.Game.Tap(button.Object);
        return presses > before;
    }

    [Fact]
    public void The_cover_blocks_all_presses_until_the_game_is_shown_again()
    {
        Assert.True(CanPressButton());
        TransitionAnima.I.Hide(RecordCall("dark"));
        // The cover blocks presses before a single frame has run, but the callback waits for full
        // darkness.
        Assert.False(CanPressButton());
        Assert.Empty(calls);
        screen.Game.Step(30);
        Assert.Equal(["dark"], calls);
        Assert.Equal(1, TransitionAnima.Darkness);
        Assert.False(CanPressButton());

        TransitionAnima.I.Show(RecordCall("light"));
        screen.Game.Step(32);
        Assert.Equal(["dark", "light"], calls);
        Assert.True(CanPressButton());
    }

    [Fact]
    public void A_second_Show_calls_back_immediately()
    {
        TransitionAnima.I.Show();
        TransitionAnima.I.Show(RecordCall("light"));
        Assert.Equal(["light"], calls);
        // The first fade continues.
        Assert.Equal(1, TransitionAnima.Darkness);
    }

    [Fact]
    public void Of_two_fades_the_latest_is_visible_and_both_call_back()
    {
        TransitionAnima.I.Show(RecordCall("light"));
        screen.Game.Step(15);
        // Hide starts 15 frames into the first fade. After 20 more frames the first fade has
        // called back, while the darkness already comes from the second, which needs the last 15
        // frames to finish.
        TransitionAnima.I.Hide(RecordCall("dark"));
        screen.Game.Step(20);
        Assert.Equal(["light"], calls);
        Assert.InRange(TransitionAnima.Darkness, 0.3f, 0.9f);
        screen.Game.Step(15);
        Assert.Equal(["light", "dark"], calls);
        Assert.Equal(1, TransitionAnima.Darkness);
        Assert.False(CanPressButton());
    }

    [Fact]
    public void The_cover_fades_while_the_game_is_paused_and_survives_scene_changes()
    {
        Clock.TimeScale = 0;
        Scenes.Define("next", _ => { });
        TransitionAnima.I.Hide(() => Scenes.Load("next"));
        screen.Game.Step(33);
        Assert.Equal(("next", 1f), (Scenes.Active.Name, TransitionAnima.Darkness));
        // Even a callback that throws must not keep the cover from clearing.
        TransitionAnima.I.Show(() => throw new InvalidOperationException("The next scene fails."));
        screen.Game.Step(32);
        Assert.Equal(0, TransitionAnima.Darkness);
    }
}
