namespace Bench;

/// <summary>How many pictures a second the first screen and a battle with 300 soldiers show, as the player meets them.</summary>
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
