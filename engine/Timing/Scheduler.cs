namespace Engine;

/// <summary>Runs callbacks in later frames. All waits of the game are stored here.</summary>
public static class Scheduler
{
    /// <summary>A callback and what it waits for. <c>Then</c> is null once it has run or was cancelled.</summary>
    readonly record struct Entry(Wait Wait, Action? Then);

    static readonly List<Entry> entries = [];

    internal static bool IsEndOfFrame { get; private set; }

    /// <summary>Runs an action after the given seconds of game time. If its owner is destroyed before that, it doesn't run.</summary>
    public static void RunAfter(double seconds, Action then, object? owner = null) => Add(Wait.Seconds(seconds, owner), then);
    /// <summary>Runs an action after the given seconds, regardless of the time scale.</summary>
    public static void RunAfterUnscaled(double seconds, Action then) => Add(Wait.UnscaledSeconds(seconds), then);
    /// <summary>Runs an action in the next frame.</summary>
    public static void RunInNextFrame(Action then, object? owner = null) => Add(Wait.Frame(owner), then);

    internal static void Add(Wait wait, Action then) => entries.Add(new(wait, then));

    /// <summary>Cancels all callbacks of an owner. Not necessary for destroyed objects and components, whose callbacks are dropped automatically.</summary>
    public static void CancelAllOf(object owner)
    {
        for (var i = 0; i < entries.Count; i++)
            if (entries[i].Wait.Owner == owner) entries[i] = entries[i] with { Then = null };
    }

    internal static void RunDueWork()
    {
        if (!Intermission.IsOn) MainThread.RunContinuations();
        RunDueEntries();
        Routine.AdvanceAllReady();
    }

    internal static void RunEndOfFrameWork()
    {
        IsEndOfFrame = true;
        RunDueEntries();
        Routine.AdvanceAllReady();
        IsEndOfFrame = false;
    }

    static void RunDueEntries()
    {
        var count = entries.Count;
        for (var i = 0; i < count; i++)
        {
            var entry = entries[i];
            if (entry.Then == null || IsEndOfFrame != entry.Wait.IsForEndOfFrame) continue;
            if (IsOwnerGone(entry.Wait.Owner))
            {
                entries[i] = entry with { Then = null };
                continue;
            }
            try
            {
                if (Intermission.IsOwnerSuspended(entry.Wait.Owner) || !entry.Wait.IsDone) continue;
                entries[i] = entry with { Then = null };
                entry.Then();
            }
            catch (Exception failure)
            {
                entries[i] = entry with { Then = null };
                Log.Error(failure);
            }
        }
        entries.RemoveAll(static e => e.Then == null);
    }

    internal static bool IsOwnerGone(object? owner) => owner switch
    {
        Component component => !component.IsAlive,
        SceneObject o => !o.IsAlive,
        _ => false,
    };

    internal static void Reset()
    {
        entries.Clear();
        Routine.Reset();
    }
}
