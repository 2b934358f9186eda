using System.Diagnostics;

namespace Bench;

/// <summary>Measures how much faster than real time the battlefield runs without a window.</summary>
static class HeadlessBenchmark
{
    const int Frames = 6000, Least = 50;

    public static int Run()
    {
        BattlefieldBenchmark.DefineBattlefieldScene();
        using var game = new HeadlessGame(new() { FirstScene = BattlefieldBenchmark.Scene });
        game.Step(Frames);
        var watch = Stopwatch.StartNew();
        game.Step(Frames);
        Console.WriteLine($"headless  {Frames * HeadlessGame.FrameTime / watch.Elapsed.TotalSeconds:F0} x faster than real time (target: at least {Least})");
        return 0;
    }
}
