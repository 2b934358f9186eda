namespace Tests;

static class Garbage
{
    /// <summary>
    /// Returns the number of bytes that an action allocates, as the minimum of several runs. The first runs allocate more, because the runtime
    /// itself allocates memory when it compiles code.
    /// </summary>
    public static long CountBytes(Action run)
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
