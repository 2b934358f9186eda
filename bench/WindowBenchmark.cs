using System.Diagnostics;
using Gallery;

namespace Bench;

/// <summary>Measures the slowest frame while a window opens whose package is already loaded. The time for drawing isn't included.</summary>
static class WindowBenchmark
{
    const int Openings = 12, Frames = 50;
    const double FrameTime = 1000 / 60.0;

    static readonly RenderQueue renderQueue = new();

    public static int Run() =>
        GalleryRun.RunBenchmark(static game => [MeasureSlowestOpeningFrame<LevelsUI>(game), MeasureSlowestOpeningFrame<ControlsUI>(game)]);

    static string MeasureSlowestOpeningFrame<T>(HeadlessGame game) where T : BaseUI, new()
    {
        var slowest = new List<double>();
        for (var i = 0; i < Openings; i++)
        {
            var window = GameFrameEntry.GetModule<UIModule>().Show<T>();
            slowest.Add(Enumerable.Range(0, Frames).Max(_ => MeasureFrameTime(game)));
            window.CloseSelf();
            for (var frame = 0; frame < Frames; frame++) MeasureFrameTime(game);
        }
        // Skip the first two openings, which also load the package and compile code.
        var usual = slowest.Skip(2).Order().ElementAt((Openings - 2) / 2);
        return $"window    {usual:F1} ms in the slowest frame while {typeof(T).Name} opens (target: less than {FrameTime:F1})";
    }

    static double MeasureFrameTime(HeadlessGame game)
    {
        var watch = Stopwatch.StartNew();
        game.Step();
        renderQueue.BuildDrawLists();
        return watch.Elapsed.TotalMilliseconds;
    }
}
