using System.Diagnostics;

namespace Bench;

/// <summary>How much faster than real time the first screen's war runs without a window.</summary>
static class HeadlessFigure
{
    const int Frames = 60 * 60 * 5;

    public static int Run()
    {
        using var game = new HeadlessGame(GameApp.Options(Directory.CreateTempSubdirectory("bench").FullName));
        game.Step(600);
        var watch = Stopwatch.StartNew();
        game.Step(Frames);
        Console.WriteLine($"headless  {Frames * HeadlessGame.FrameTime / watch.Elapsed.TotalSeconds:0} x real time (target: at least 50)");
        return 0;
    }
}
