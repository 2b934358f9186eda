using System.Collections;
using System.Diagnostics;

namespace Bench;

/// <summary>
/// Compares the CPU time of a frame with that of <see cref="BareLoop"/>, which draws the same models. Both run alternately, and only the time of this process
/// counts, so that other programs hardly affect the result.
/// </summary>
static class FrameBenchmark
{
    const int Rounds = 12, FramesOfRound = 8;

    public static void MeasureAndQuit(Component host) => host.StartRoutine(CompareWithBareLoopAndQuit("frame"));

    /// <summary>
    /// Compares the CPU time of the game's frames with that of the bare loop, prints the result and quits. <paramref name="updateScene"/> is called before each
    /// of the game's frames.
    /// </summary>
    public static IEnumerator CompareWithBareLoopAndQuit(string name, Action? updateScene = null)
    {
        var bare = new BareLoop();
        var (ours, theirs, times) = (new List<double>(), new List<double>(), new List<double>());
        var watch = new Stopwatch();
        for (var round = 0; round < Rounds; round++)
        {
            yield return null;
            var before = Work;
            watch.Restart();
            for (var i = 0; i < FramesOfRound; i++)
            {
                updateScene?.Invoke();
                yield return null;
            }
            ours.Add((Work - before) / FramesOfRound);
            times.Add(watch.Elapsed.TotalMilliseconds / FramesOfRound);

            bare.CopyDrawCalls();
            bare.Draw();
            before = Work;
            for (var i = 0; i < FramesOfRound; i++) bare.Draw();
            theirs.Add((Work - before) / FramesOfRound);
        }
        var (frame, bareFrame) = (GetMedian(ours), GetMedian(theirs));
        Console.WriteLine($"{name,-9} {frame / bareFrame:F2} x the CPU time of a bare loop, which takes {bareFrame:F1} ms for {bare.Solids} solids "
            + $"(target: at most 1.25), {1000 / GetMedian(times):F0} frames per second (target: above 30)");
        App.Quit();
    }

    static double Work => Process.GetCurrentProcess().TotalProcessorTime.TotalMilliseconds;

    static double GetMedian(List<double> values) => values.Order().ElementAt(values.Count / 2);
}
