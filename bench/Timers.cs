/*
 * Sets the time module, filled with looping timers of 1 to 60 seconds, against a bare loop that
 * counts the same intervals in an array; both ring through one delegate, so the difference is the
 * module's own cost.
 */
namespace Bench;

/// <summary>Benchmark for timers: ten thousand repeating timers, some of which elapse in every frame.</summary>
static class Timers
{
    const int Count = 10_000, LongestStep = 60;
    const float FrameTime = 1 / 60f;

    static long rings;

    public static FrameworkBenchmark.Module Create()
    {
        var module = GameFrameEntry.GetModule<TimeModule>();
        GameFrameEntry.Initialize(module);
        Action<int> ring = static seconds => rings += seconds;
        // The remainder gives each interval to 166 or 167 timers.
        for (var i = 0; i < Count; i++) module.AddLoopTimer(1 + i % LongestStep, ring, starts: true, usesTimeScale: true);
        var times = new float[Count];
        return new($"{Count} timers", () => module.Update(FrameTime, FrameTime), Bare);

        void Bare()
        {
            for (var i = 0; i < Count; i++)
            {
                if ((times[i] += FrameTime) < 1 + i % LongestStep) continue;
                times[i] = 0;
                ring(1 + i % LongestStep);
            }
        }
    }
}
