using System.Diagnostics;

namespace Bench;

/// <summary>
/// What the framework's own work costs a frame, without a picture: together less than a millisecond, and no
/// garbage. Each share stands beside a bare loop that does the same.
/// </summary>
static class FrameworkFigure
{
    const int Frames = 2000;

    /// <summary>The work of one frame, and the same done by hand.</summary>
    public sealed record Share(string Name, Action Frame, Action Bare);

    public static int Run()
    {
        using var game = new HeadlessGame(new());
        CLog.SetIsShowLog(false);
        Share[] shares = [Timers.Create(), Messages.Create(), StateMachines.Create()];
        var (whole, garbage) = (0.0, 0L);
        foreach (var share in shares)
        {
            var (time, bytes) = Measure(share.Frame);
            var (bare, _) = Measure(share.Bare);
            (whole, garbage) = (whole + time, garbage + bytes);
            Console.WriteLine($"framework {time:F3} ms a frame for {share.Name}, {bare:F3} ms in a bare loop");
        }
        Console.WriteLine($"framework {whole:F3} ms a frame together (target: below 1), {garbage} bytes of garbage (target: 0)");
        return 0;
    }

    static (double Milliseconds, long Bytes) Measure(Action frame)
    {
        for (var i = 0; i < Frames; i++) frame();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Frames; i++) frame();
        var time = watch.Elapsed.TotalMilliseconds;
        return (time / Frames, (GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames);
    }
}
