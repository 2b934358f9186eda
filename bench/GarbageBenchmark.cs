using System.Collections;

namespace Bench;

/// <summary>Measures how many bytes a frame of the battlefield allocates.</summary>
static class GarbageBenchmark
{
    const int Frames = 200, Most = 1000;

    public static void MeasureAndQuit(Component host) => host.StartRoutine(PrintGarbageAndQuit());

    static IEnumerator PrintGarbageAndQuit()
    {
        // Skip the first frames, in which lists still grow and the runtime still compiles code.
        for (var i = 0; i < Frames; i++) yield return null;
        var before = GC.GetTotalAllocatedBytes(precise: true);
        for (var i = 0; i < Frames; i++) yield return null;
        var bytes = (GC.GetTotalAllocatedBytes(precise: true) - before) / Frames;
        Console.WriteLine($"garbage   {bytes} bytes per frame (target: 0, at most {Most})");
        App.Quit();
    }
}
