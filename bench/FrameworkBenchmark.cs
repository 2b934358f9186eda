using System.Diagnostics;

namespace Bench;

/// <summary>
/// Measures the time and garbage per frame of the framework's modules. Together they should take less than a millisecond and create no garbage.
/// The time of each module is printed with that of a simple loop that does the same.
/// </summary>
static class FrameworkBenchmark
{
    const int Frames = 2000, WarmUp = 500;

    /// <summary>A module to measure: Frame does its work for one frame, and Bare does the same in a simple loop.</summary>
    public sealed record Module(string Name, Action Frame, Action Bare);

    public static int Run()
    {
        using var game = new HeadlessGame(new());
        CLog.SetIsShowLog(false);
        Module[] modules = [Timers.Create(), Messages.Create(), StateMachines.Create()];
        var (whole, garbage) = (0.0, 0L);
        foreach (var module in modules)
        {
            var (time, bytes) = MeasureFrames(module.Frame);
            var (bare, _) = MeasureFrames(module.Bare);
            (whole, garbage) = (whole + time, garbage + bytes);
            Console.WriteLine($"framework {time:F3} ms per frame for {module.Name}, {bare:F3} ms in a bare loop");
        }
        Console.WriteLine($"framework {whole:F3} ms per frame together (target: below 1), {garbage} bytes of garbage (target: 0)");
        return 0;
    }

    static (double Milliseconds, long Bytes) MeasureFrames(Action frame)
    {
        // Begin when the compiler has optimised the code, which it does while it runs.
        var watch = Stopwatch.StartNew();
        while (watch.ElapsedMilliseconds < WarmUp) frame();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        watch.Restart();
        for (var i = 0; i < Frames; i++) frame();
        var time = watch.Elapsed.TotalMilliseconds;
        return (time / Frames, (GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames);
    }
}
