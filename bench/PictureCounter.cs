using System.Diagnostics;

namespace Bench;

/// <summary>Counts the pictures that a player sees in a second, once the scene has settled.</summary>
sealed class PictureCounter(string name, string what, int target) : IInputDevice
{
    const double WarmUp = 8, Time = 6;

    readonly Stopwatch watch = Stopwatch.StartNew();
    TimeSpan workBefore;
    int frames;

    static TimeSpan Work => Process.GetCurrentProcess().TotalProcessorTime;

    /// <summary>Is asked once a frame.</summary>
    public void Poll(InputReport report)
    {
        var now = watch.Elapsed.TotalSeconds;
        if (now < WarmUp || App.IsQuitting) return;
        if (frames++ == 0) workBefore = Work;
        if (now < WarmUp + Time) return;
        // On a busy machine the work says more than the pace.
        Console.WriteLine($"{name,-9} {frames / Time:0} pictures of {what} a second (target: above {target}), "
            + $"{(Work - workBefore).TotalMilliseconds / frames:0} ms of all cores for each");
        App.Quit();
    }
}
