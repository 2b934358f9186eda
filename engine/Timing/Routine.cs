using System.Collections;

namespace Engine;

/// <summary>
/// Runs a method over several frames. The method can yield null to wait for the next frame, a <see cref="Wait"/>, any <see
/// cref="IOperation"/> including other routines, a task, or another iterator, which runs first.
/// </summary>
public sealed class Routine : IOperation
{
    static readonly List<Routine> running = [];

    readonly Stack<IEnumerator> steps = new();
    readonly object? owner;
    object? waitingFor;
    long since;
    bool isStepping;

    Routine(IEnumerator first, object? owner)
    {
        steps.Push(first);
        this.owner = owner;
    }

    public bool IsDone { get; private set; }

    public static Routine Start(IEnumerator steps, object? owner = null)
    {
        var routine = new Routine(steps, owner);
        running.Add(routine);
        routine.Advance();
        return routine;
    }

    /// <summary>Ends the routine. Its open "finally" blocks still run.</summary>
    public void Stop()
    {
        IsDone = true;
        // If the routine stops itself, its iterators are still running, and are closed after the current step.
        while (!isStepping && steps.TryPop(out var open)) Close(open);
    }

    static void Close(IEnumerator step)
    {
        try { (step as IDisposable)?.Dispose(); }
        catch (Exception failure) { Log.Error(failure); }
    }

    internal static void StopAllOf(object owner)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].owner == owner) running[i].Stop();
    }

    internal static void AdvanceAllReady()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.IsDone) continue;
            if (Scheduler.IsOwnerGone(routine.owner)) routine.Stop();
            else if (!Intermission.IsOwnerSuspended(routine.owner) && routine.IsReadyToContinue()) routine.Advance();
        }
        running.RemoveAll(static r => r.IsDone);
    }

    bool IsReadyToContinue()
    {
        try
        {
            return waitingFor switch
            {
                Wait wait => wait.IsForEndOfFrame == Scheduler.IsEndOfFrame && wait.IsDone,
                IOperation operation => !Scheduler.IsEndOfFrame && operation.IsDone,
                Task task => !Scheduler.IsEndOfFrame && task.IsCompleted,
                // Null and all other values mean the next frame.
                _ => !Scheduler.IsEndOfFrame && Clock.FrameCount > since,
            };
        }
        catch (Exception failure)
        {
            Log.Error(failure);
            Stop();
            return false;
        }
    }

    void Advance()
    {
        if (waitingFor is Task { Exception: { } failed }) Log.Error(failed.GetBaseException());
        isStepping = true;
        try
        {
            if (!RunToNextYield()) IsDone = true;
        }
        catch (Exception failure)
        {
            IsDone = true;
            Log.Error(failure);
        }
        isStepping = false;
        if (IsDone) Stop();
    }

    /// <summary>Runs the method up to its next "yield return". Returns false if it has ended.</summary>
    bool RunToNextYield()
    {
        while (!IsDone && steps.TryPeek(out var current))
        {
            if (!current.MoveNext()) Close(steps.Pop());
            else if (current.Current is IEnumerator inner) steps.Push(inner);
            else
            {
                waitingFor = current.Current;
                since = Clock.FrameCount;
                return true;
            }
        }
        return false;
    }

    internal static void Reset() => running.Clear();
}
