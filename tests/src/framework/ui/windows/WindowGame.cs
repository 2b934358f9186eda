using Tests.Framework.Core;

namespace Tests.Framework.Windows;

/// <summary>A running game that shows nothing but the windows that a test opens.</summary>
sealed class WindowGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("windows").FullName;

    public WindowGame()
    {
        PackedGames.EnsurePacked();
        Game = new(new() { DataFolder = folder, Components = ComponentListAttribute.CreateLists(typeof(GameApp).Assembly),
            BeforeFirstScene = APPInfo.InitializeApp });
        (GlobalData.localELangLibrary, GlobalData.appDefaultLangType) = (LocalELangLibrary.ZH_CN | LocalELangLibrary.EN, ELangType.EN);
        GameFrameEntry.StartGame("small_game", "");
        Assert.True(Game.StepUntil(() => SmallGame.Running != null));
        Game.Step(10);
    }

    public HeadlessGame Game { get; }
    public static UIModule UI => GameFrameEntry.GetModule<UIModule>();

    /// <summary>Opens a window and waits until its opening animation has ended.</summary>
    public T Show<T>(params object?[] args) where T : BaseUI, new()
    {
        var window = UI.Show<T>(args);
        Assert.True(Game.StepUntil(() => window.gameObject != null, 5));
        Game.Step(45);
        return window;
    }

    /// <summary>Runs the game for some seconds of game time, in long frames.</summary>
    public void Run(float seconds)
    {
        for (var left = seconds; left > 0; left -= 0.2f) Game.Step(1, 0.2f);
    }

    public void Dispose()
    {
        Game.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
