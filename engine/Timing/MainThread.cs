using System.Collections.Concurrent;

namespace Engine;

/// <summary>Brings the rest of every awaited task back to the thread of the frames.</summary>
sealed class MainThread : SynchronizationContext
{
    static readonly ConcurrentQueue<(SendOrPostCallback, object?)> posted = new();
    static int id;

    public static bool IsCurrent => Environment.CurrentManagedThreadId == id;

    public static void Claim()
    {
        id = Environment.CurrentManagedThreadId;
        posted.Clear();
        SetSynchronizationContext(new MainThread());
    }

    public override void Post(SendOrPostCallback call, object? state) => posted.Enqueue((call, state));

    public static void RunPosted()
    {
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var next); left--)
            try { next.Item1(next.Item2); }
            catch (Exception failure) { Log.Error(failure); }
    }
}
