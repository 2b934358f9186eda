namespace Tests;

static class Garbage
{
    /// <summary>
    /// The bytes that a run allocates once it runs smoothly: the runtime itself allocates when it meets code
    /// for the first time or compiles it anew.
    /// </summary>
    public static long Of(Action run)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 6 && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            run();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
