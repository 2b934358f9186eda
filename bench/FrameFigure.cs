/*
 * Times the game's frames and the draws of a BareLoop in turn, in a routine on the given host.
 * Each round adds one average per side, measured in elapsed time and not CPU time. The medians of
 * these averages are printed as a ratio, and then the program quits.
 */
using System.Collections;
using System.Diagnostics;

namespace Bench;

/// <summary>The time of a frame beside that of a bare loop which draws the same. Both take turns, so that a busy machine hits both.</summary>
static class FrameFigure
{
    const int Rounds = 12, FramesOfRound = 15;

    public static void Measure(Component host) => host.StartRoutine(Compare());

    static IEnumerator Compare()
    {
        var bare = new BareLoop();
        bare.Draw();
        var (ours, theirs) = (new List<double>(), new List<double>());
        var watch = new Stopwatch();
        for (var round = 0; round < Rounds; round++)
        {
            // This frame isn't timed, so that the measurement starts at a frame's boundary and
            // leaves out the bare draws before it.
            yield return null;
            watch.Restart();
            for (var i = 0; i < FramesOfRound; i++) yield return null;
            ours.Add(watch.Elapsed.TotalMilliseconds / FramesOfRound);

            bare.Draw();
            watch.Restart();
            for (var i = 0; i < FramesOfRound; i++) bare.Draw();
            theirs.Add(watch.Elapsed.TotalMilliseconds / FramesOfRound);
        }
        var (frame, bareFrame) = (Median(ours), Median(theirs));
        Console.WriteLine($"frame     {frame / bareFrame:F2} x a bare loop's {bareFrame:F1} ms (target: at most 1.25), {1000 / frame:F0} a second (target: above 30)");
        App.Quit();
    }

    /// <summary>
    /// With 12 values this is the seventh smallest. The list must not be empty.
    /// </summary>
    static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);
}
