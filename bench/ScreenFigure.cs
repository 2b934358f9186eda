namespace Bench;

/// <summary>Measures the frame rate of the first screen, and of a battlefield with 300 soldiers.</summary>
static class ScreenFigure
{
    public static int Run() =>
        Game.Run(GameApp.Options(Figure.OwnFolder, new PictureCounter("screen", "the first screen", 55)));

    public static int RunBattle()
    {
        Figure.DefineBattlefield();
        var counter = new PictureCounter("battle", "a battle with 300 soldiers", 45);
        return Game.Run(new() { FirstScene = Figure.Scene, DataFolder = Figure.OwnFolder, Devices = [counter] });
    }
}
