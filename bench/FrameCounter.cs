using System.Diagnostics;

namespace Bench;

/// <summary>Measures the frame rate of a scene, some seconds after the program has started.</summary>
sealed class FrameCounter(string name, string scene, int target) : IInputDevice
{
    const double WarmUp = 8, Time = 6;

    readonly Stopwatch watch = Stopwatch.StartNew();
    TimeSpan workBefore;
    int frames;

    static TimeSpan Work => Process.GetCurrentProcess().TotalProcessorTime;

    /// <summary>Counts a frame. The engine polls input devices once per frame.</summary>
    public void Poll(InputReport report)
    {
        var now = watch.Elapsed.TotalSeconds;
        if (now < WarmUp || App.IsQuitting) return;
        if (frames++ == 0) workBefore = Work;
        if (now < WarmUp + Time) return;
        // Also print the CPU time, which is more reliable than the frame rate if other programs are running.
        Console.WriteLine($"{name,-9} {frames / Time:0} frames per second in {scene} (target: above {target}), "
            + $"{(Work - workBefore).TotalMilliseconds / frames:0} ms of CPU time per frame");
        App.Quit();
    }
}
