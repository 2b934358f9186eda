namespace Tests.Framework.Windows;

public sealed class WindowTests : IDisposable
{
    readonly WindowGame game = new();

    public WindowTests() => PlainUI.Hooks.Clear();

    public void Dispose() => game.Dispose();

    static UIModule UI => WindowGame.UI;

    [Fact]
    public void A_window_comes_answers_and_goes()
    {
        var window = UI.Show<PlainUI>();
        Assert.Empty(PlainUI.Hooks);
        game.Show<PlainUI>();
        Assert.Equal(["component", "initialize", "visible True", "skin", "awake", "refresh", "later"], PlainUI.Hooks);
        PlainUI.Hooks.Clear();
        game.Game.Tap(window.btnClose!.Object);
        game.Game.Step(3);
        Assert.Equal(["before", "visible False", "dispose"], PlainUI.Hooks);
    }
}
