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

    // The game smooths edges if there is enough time. The bare loop doesn't, so measure both.
    static readonly RenderQuality.Step plain = new(1, false, 110, 0, 0), smooth = plain with { Blends = true };

    public static void MeasureAndQuit(Component host) => host.StartRoutine(CompareWithBareLoopAndQuit("frame"));

    /// <summary>
    /// Compares the CPU time of the game's frames with that of the bare loop, prints the result and quits. <paramref name="updateScene"/> is called before each
    /// of the game's frames.
    /// </summary>
    public static IEnumerator CompareWithBareLoopAndQuit(string name, Action? updateScene = null)
    {
        var bare = new BareLoop();
        var (ours, smoothed, theirs, times) = (new List<double>(), new List<double>(), new List<double>(), new List<double>());
        var watch = new Stopwatch();
        for (var round = 0; round < Rounds; round++)
        {
            foreach (var (quality, work) in ((RenderQuality.Step, List<double>)[])[(smooth, smoothed), (plain, ours)])
            {
                RenderQuality.Fixed = quality;
                yield return null;
                var start = Work;
                watch.Restart();
                for (var i = 0; i < FramesOfRound; i++)
                {
                    updateScene?.Invoke();
                    yield return null;
                }
                work.Add((Work - start) / FramesOfRound);
            }
            times.Add(watch.Elapsed.TotalMilliseconds / FramesOfRound);

            bare.CopyDrawCalls();
            bare.Draw();
            var before = Work;
            for (var i = 0; i < FramesOfRound; i++) bare.Draw();
            theirs.Add((Work - before) / FramesOfRound);
        }
        var bareFrame = GetMedian(theirs);
        Console.WriteLine($"{name,-9} {GetMedian(ours) / bareFrame:F2} x the CPU time of a bare loop, which takes {bareFrame:F1} ms for {bare.Solids} solids "
            + $"(target: at most 1.25), {GetMedian(smoothed) / bareFrame:F2} x with smoothed edges, "
            + $"{1000 / GetMedian(times):F0} frames per second (target: above 30)");
        App.Quit();
    }

    static double Work => Process.GetCurrentProcess().TotalProcessorTime.TotalMilliseconds;

    static double GetMedian(List<double> values) => values.Order().ElementAt(values.Count / 2);
}
