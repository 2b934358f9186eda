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

    public static void Print()
    {
        using var game = new HeadlessGame(new());
        CLog.SetIsShowLog(false);
        Share[] shares = [Timers.Create(), Messages.Create(), StateMachines.Create()];
        double whole = 0;
        foreach (var share in shares)
        {
            var (time, bytes) = Measure(share.Frame);
            var (bare, _) = Measure(share.Bare);
            whole += time;
            Console.WriteLine($"{share.Name,-28}{time,8:0.000} ms a frame{bare,10:0.000} ms bare{bytes,8} bytes of garbage a frame");
        }
        Console.WriteLine($"{"together",-28}{whole,8:0.000} ms a frame");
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
