using System.Collections.Concurrent;

namespace Engine;

/// <summary>Brings the rest of every awaited task back to the thread of the frames.</summary>
sealed class MainThread : SynchronizationContext
{
    static readonly ConcurrentQueue<(SendOrPostCallback, object?)> posted = new();
    static int id;

    public static bool IsCurrent => Environment.CurrentManagedThreadId == id;

    static readonly MainThread instance = new();

    public static void Claim()
    {
        posted.Clear();
        Enter();
    }

    /// <summary>Each frame anew: a test runner puts a context of its own in place, which would wait for every task that ended with its owner.</summary>
    public static void Enter()
    {
        id = Environment.CurrentManagedThreadId;
        if (Current != instance) SetSynchronizationContext(instance);
    }

    public override void Post(SendOrPostCallback call, object? state) => posted.Enqueue((call, state));

    /// <summary>Lets real time pass until a task comes back, at most so many seconds.</summary>
    public static void WaitForPosted(float seconds) =>
        SpinWait.SpinUntil(static () => !posted.IsEmpty, TimeSpan.FromSeconds(seconds));

    public static void RunPosted()
    {
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var next); left--)
            try { next.Item1(next.Item2); }
            catch (Exception failure) { Log.Error(failure); }
    }
}
