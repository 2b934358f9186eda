using System.Collections;

namespace Bench;

/// <summary>How many bytes a frame leaves to the garbage collector once the battle runs.</summary>
static class GarbageFigure
{
    const int Frames = 200, Most = 1000;

    public static void Measure(Component host) => host.StartRoutine(Count());

    static IEnumerator Count()
    {
        // Lists still grow to their size, and the compiler still replaces slow code.
        for (var i = 0; i < Frames; i++) yield return null;
        var before = GC.GetTotalAllocatedBytes(precise: true);
        for (var i = 0; i < Frames; i++) yield return null;
        var bytes = (GC.GetTotalAllocatedBytes(precise: true) - before) / Frames;
        Console.WriteLine($"garbage   {bytes} bytes a frame (target: 0, at most {Most})");
        App.Quit();
    }
}
