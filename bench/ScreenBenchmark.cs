namespace Bench;

/// <summary>Measures the frame rate of the first screen, and of a battlefield with 300 soldiers.</summary>
static class ScreenBenchmark
{
    public static int Run() =>
        Game.Run(GameApp.CreateOptions(BattlefieldBenchmark.OwnFolder, new FrameCounter("screen", "the first screen", 55)));

    public static int RunBattle()
    {
        BattlefieldBenchmark.DefineBattlefieldScene();
        var counter = new FrameCounter("battle", "a battle with 300 soldiers", 45);
        return Game.Run(new() { FirstScene = BattlefieldBenchmark.Scene, DataFolder = BattlefieldBenchmark.OwnFolder, Devices = [counter] });
    }
}
