/*
 * Checks which window receives the back key, and who handles the key after the game. The
 * constructor initializes SysBackKeyHandleControl on top of a WindowGame; each press is then
 * simulated as Escape, followed by a few frames. Two windows count their calls, so a pair of
 * counters shows where every press went.
 */
using Proj_serka;
using Tests.Framework.Windows;

namespace Tests.Games.GridFight;

public sealed class BackKeyTests : IDisposable
{
    /// <summary>
    /// Two types are needed because Show is told only the type of the window.
    /// </summary>
    sealed class FirstAnswering : Answering;
    sealed class LastAnswering : Answering;

    abstract class Answering : BaseUI, ISysBackKeyHandle
    {
        public int Calls;
        public override string UIPath => "Windows/PlainUI";
        public void OnSysBackkeyClick() => Calls++;
    }

    readonly WindowGame game = new();

    public BackKeyTests() => SysBackKeyHandleControl.I.Init();

    public void Dispose() => game.Dispose();

    void PressBack()
    {
        game.Game.Touch.PressAndReleaseKey(Key.Escape);
        game.Game.Step(4);
    }

    [Fact]
    public void The_back_key_goes_to_the_visible_window_that_was_opened_last()
    {
        var (first, last) = (game.Show<FirstAnswering>(), game.Show<LastAnswering>());
        PressBack();
        Assert.Equal((0, 1), (first.Calls, last.Calls));

        // Hiding doesn't close the window: it must get the key again, ahead of the first one, as
        // soon as it is visible.
        last.SetVisible(false);
        game.Game.Step(4);
        PressBack();
        Assert.Equal((1, 1), (first.Calls, last.Calls));

        last.SetVisible(true);
        game.Game.Step(4);
        PressBack();
        Assert.Equal((1, 2), (first.Calls, last.Calls));

        last.CloseSelf();
        // Closing gets far more frames than hiding, so that the window is really gone before the
        // next press.
        game.Game.Step(60);
        PressBack();
        Assert.Equal((2, 2), (first.Calls, last.Calls));
    }

    [Fact]
    public void The_sdk_handles_the_back_key_again_after_the_game()
    {
        Assert.True(KVNSDKManager.Instance.IsIgnoreBackKey);
        SysBackKeyHandleControl.I.Dispose();
        Assert.False(KVNSDKManager.Instance.IsIgnoreBackKey);
    }
}
