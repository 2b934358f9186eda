using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Brings the rest of every awaited task back to the thread of the frames. Each game has its own: what a game
/// still awaited when it ended never goes on.
/// </summary>
sealed class MainThread : SynchronizationContext
{
    static MainThread instance = new();
    static int id;

    readonly ConcurrentQueue<(SendOrPostCallback, object?)> posted = new();

    public static bool IsCurrent => Environment.CurrentManagedThreadId == id;

    public static void Claim()
    {
        instance = new();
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
        SpinWait.SpinUntil(static () => !instance.posted.IsEmpty, TimeSpan.FromSeconds(seconds));

    public static void RunPosted()
    {
        var posted = instance.posted;
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var next); left--)
            try { next.Item1(next.Item2); }
            catch (Exception failure) { Log.Error(failure); }
    }
}
