using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Makes the code after each "await" run on the game's main thread. Each game has its own instance, so that tasks of a finished game
/// never continue in the next one.
/// </summary>
sealed class MainThread : SynchronizationContext
{
    static MainThread instance = new();
    static int id;

    readonly ConcurrentQueue<(SendOrPostCallback, object?)> posted = new();

    public static bool IsCurrent => Environment.CurrentManagedThreadId == id;

    public static void CreateAndInstallContext()
    {
        instance = new();
        InstallContext();
    }

    /// <summary>
    /// Makes this instance the current synchronisation context. Called in every frame, because test runners install their own context,
    /// which would wait forever for tasks whose owner was destroyed.
    /// </summary>
    public static void InstallContext()
    {
        id = Environment.CurrentManagedThreadId;
        if (Current != instance) SetSynchronizationContext(instance);
    }

    public override void Post(SendOrPostCallback call, object? state) => posted.Enqueue((call, state));

    /// <summary>Waits until a task is ready to continue on the main thread, but at most for the given time.</summary>
    public static void WaitForContinuation(float seconds) =>
        SpinWait.SpinUntil(static () => !instance.posted.IsEmpty, TimeSpan.FromSeconds(seconds));

    /// <summary>Continues the tasks that have returned to the main thread.</summary>
    public static void RunContinuations()
    {
        var posted = instance.posted;
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var next); left--)
            try { next.Item1(next.Item2); }
            catch (Exception failure) { Log.Error(failure); }
    }
}
